#include "game/ui/tower/XUIBaizhanController.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIBaizhanController)

bool XUIBaizhanController::init() {
    if (!XUITabPanelController::init("baizhan_background", XLLocal::localized("百战塔"), dimmed)) return false;
    setNodeClasses(
        {"XNodeBaizhanBattle", "XNodeBaizhanEquipExchange", "XNodeBaizhanInlayExchange", "XNodeBaizhanTalentExchange"});
    setRemoveOld(false);
    return true;
}

void XUIBaizhanController::buttonClosedClicked(Ref*) { doClosed(); }

void XUIBaizhanController::doClosed() { hideByDefaultAnim(); }
