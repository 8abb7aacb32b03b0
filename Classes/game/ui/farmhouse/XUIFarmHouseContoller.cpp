/*
 * Sets up a tabbed window with its background and title, and with XNodeHouseObserve as its one
 * page.
 */
#include "game/ui/farmhouse/XUIFarmHouseContoller.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIFarmHouseContoller)

bool XUIFarmHouseContoller::init() {
    if (!XUITabPanelController::init("farmhouse_background", XLLocal::localized("民居"), dimmed)) return false;
    setNodeClasses({"XNodeHouseObserve"});
    return true;
}
