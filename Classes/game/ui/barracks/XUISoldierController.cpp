/*
 * Sets up a tab panel whose single page is the node class XNodeSoldierCollect.
 */
#include "game/ui/barracks/XUISoldierController.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(XUISoldierController)

bool XUISoldierController::init() {
    if (!XUITabPanelController::init("soldier_background", XLLocal::localized("兵营"), dimmed)) return false;
    setNodeClasses({"XNodeSoldierCollect"});
    return true;
}
