/*
 * Sets up the tabbed office window. Its pages are named by class, and the controller types must
 * keep the same order: taxes, title, captives.
 */
#include "game/ui/office/XUIRemainsController.h"

#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIRemainsController)

bool XUIRemainsController::init() {
    if (!XUITabPanelController::init("remains_background", XLLocal::localized("官府"), dimmed)) return false;
    setNodeClasses({"XNodeTaxes", "XNodeRemainsTitle", "XNodeRemainsSlave"});
    setCtrlTypes({XUIControllerCreator::Taxes, XUIControllerCreator::Title, XUIControllerCreator::Slaves});
    return true;
}
