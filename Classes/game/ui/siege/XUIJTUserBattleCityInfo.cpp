/*
 * Shows the texts it was given about a comrade and sends him away in two steps: the first answer
 * triggers a new gathering request, whose answer redraws the map and closes the window.
 */
#include "game/ui/siege/XUIJTUserBattleCityInfo.h"

#include "game/ui/siege/Gathering.h"
#include "game/world/SiegeScene.h"

XL_REGISTER(XUIJTUserBattleCityInfo)

void XUIJTUserBattleCityInfo::viewDidLoad() {
    // Kept for the second request, which is bound to the map and not to this window; being weak,
    // it does not hold the scene.
    _map = getRefrence()->getCurScene();
    getXuiNode()->tsetString(1, playerUserName);
    getXuiNode()->tsetString(2, playerLevel);
    getXuiNode()->tsetString(3, playerAttackFirst);
}

void XUIJTUserBattleCityInfo::infoClick(Ref*) { spyOn(playerUid, true, getNode()); }

void XUIJTUserBattleCityInfo::quitButtion(Ref*) {
    static constexpr int sendAway = 2;
    auto* action = XActionDefault::create<XCRAllianceSearchByUseridInfo>();
    action->request()->setUserId(playerUid);
    action->request()->setStatue(sendAway);
    action->setOnlyOnStage(this);
    action->send(this, &XUIJTUserBattleCityInfo::tickRefreshGroups);
}

// Nothing covers the screen meanwhile, so the window may be closed before the answer.
void XUIJTUserBattleCityInfo::tickRefreshGroups() {
    XActionDefault* action = createGatheringRequest();
    action->setPostWaitingMessage(false);
    action->setOnlyOnStage(_map.get());
    action->send(this, &XUIJTUserBattleCityInfo::handleRefresh);
}

void XUIJTUserBattleCityInfo::handleRefresh(XActionDefault* action) {
    // The scene may have changed by now, and then there is nothing to redraw.
    if (SiegeScene* map = SiegeScene::current()) map->showGathering(action->getData());
    hideByDefaultAnim();
}

void XUIJTUserBattleCityInfo::closeButton(Ref*) { hideByDefaultAnim(); }
