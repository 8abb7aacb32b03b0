/*
 * Sets up the tabbed ranking window by naming the classes of its four pages, the one by level
 * first.
 */
#include "game/ui/ranking/XUITopController.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(XUITopController)

bool XUITopController::init() {
    if (!XUITabPanelController::init("top_background", XLLocal::localized("排行榜"), dimmed)) return false;
    setNodeClasses({"XNodeTopBase", "XNodeTopPrestige", "XNodeTopFighting", "XNodeTopFirst"});
    setRemoveOld(false);
    return true;
}
