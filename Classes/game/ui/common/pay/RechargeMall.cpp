/*
 * Checks the two registered malls in a fixed order and passes over one that is null, has no node
 * or is off stage.
 */
#include "game/ui/common/pay/RechargeMall.h"

#include "game/ui/common/registry/XGroupManager.h"

RechargeMall* RechargeMall::getOpen() {
    const XGroupManager* live = XGroupManager::sharedManager();
    for (XLUIViewController* mall : {live->getNewNewAppStoreRechargeController(), live->getNewAppStoreRechargeController()}) {
        if (mall && mall->getNode() && mall->getNode()->isOnStage()) return dynamic_cast<RechargeMall*>(mall);
    }
    return nullptr;
}
