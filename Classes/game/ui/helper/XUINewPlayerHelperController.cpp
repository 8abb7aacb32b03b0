/*
 * Sets up the helper as a tabbed panel of three pages, given by class name, and registers it so
 * that HelperGoCell can find and hide it.
 */
#include "game/ui/helper/XUINewPlayerHelperController.h"

#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUINewPlayerHelperController)

bool XUINewPlayerHelperController::init() {
    if (!XUITabPanelController::init("newPlayerHelper_background", XLLocal::localized("日常"), dimmed)) return false;
    setNodeClasses({"XNodeNewPlayerHelperDaily", "XNodeNewPlayerHelperStronger", "XNodeNewPlayerHelperDailyReward"});
    XUILogicManager::sharedManger()->setXUINewPlayerHelperController(this);
    return true;
}
