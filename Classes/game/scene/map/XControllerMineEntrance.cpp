/*
 * Shows the figure while XUILogicManager lets the silver mine be clicked, and asks again whenever
 * the player's level is reported.
 */
#include "game/scene/map/XControllerMineEntrance.h"

#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/sprite/XLSpritePro.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XControllerMineEntrance)

bool XControllerMineEntrance::init() {
    if (!XControllerEntrance::init()) return false;
    XUserProfileNotifCenter::sharedCenter()->addNodeObserver(this, &XControllerMineEntrance::levelObserverNotif, "level");
    return true;
}

void XControllerMineEntrance::ctrlDidRemove() {
    XControllerEntrance::ctrlDidRemove();
    // Undoes the registration made in init(), so that no level notice is sent to a removed
    // controller.
    XUserProfileNotifCenter::sharedCenter()->removeObserver(this);
}

void XControllerMineEntrance::ready() {
    XControllerEntrance::ready();
    getNodeSpritePro()->setCustomName(XLLocal::text(getGuideName()));
    refresh();
}

void XControllerMineEntrance::refresh() {
    // A notice may come between init() and ready(), before there is a node; ready() then catches
    // up.
    if (getNode()) getNode()->setVisible(XUILogicManager::checkCanClick(XUILogicManager::SilverMine, false));
}
