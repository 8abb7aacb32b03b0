/*
 * Builds the tabbed window of the tower and leads its close button through the battle page, which
 * may ask first during a run.
 */
#include "game/ui/tower/XUIBaizhanController.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIBaizhanController)

bool XUIBaizhanController::init() {
    if (!XUITabPanelController::init("baizhan_background", XLLocal::localized("百战塔"), dimmed)) return false;
    setNodeClasses(
        {"XNodeBaizhanBattle", "XNodeBaizhanEquipExchange", "XNodeBaizhanInlayExchange", "XNodeBaizhanTalentExchange"});
    // Pages are kept when the tab changes, so that a run can go on behind another tab.
    setRemoveOld(false);
    return true;
}

Node* XUIBaizhanController::doCreateNode() {
    Node* page = XUITabPanelController::doCreateNode();
    // Other pages fail the cast and leave _challenge as it was.
    if (auto* challenge = as<XNodeBaizhanBattle>(page)) _challenge = challenge;
    return page;
}

void XUIBaizhanController::buttonClosedClicked(Ref*) {
    if (_challenge) _challenge->showCanClosed(this, &XUIBaizhanController::doClosed);
    else doClosed();
}

void XUIBaizhanController::doClosed() { hideByDefaultAnim(); }
