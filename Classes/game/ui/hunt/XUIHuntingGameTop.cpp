/*
 * Describes the hunt's contest to the shared ranking window, which lists the rows and calls back
 * here for what is special to the hunt: the player's own line, the points in a row, and the
 * request that claims last week's reward.
 */
#include "game/ui/hunt/XUIHuntingGameTop.h"

#include "game/request/XActionDefault.h"
#include "game/request/hunting/HuntingRequests.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/hunt/HuntModes.h"

XL_REGISTER(XUIHuntingGameTop)

void XUIHuntingGameTop::viewDidLoad() {
    // The list key and the type are the ones that the hunt's main window uses for its summary, so
    // both read the same ranking.
    const Contest contest{
        .topType = topType,
        .listKey = listKey,
        .rowLayout = "huntingGame_unit",
        .unranked = "未上榜",
        .rules =
            "每周星期日23:00:00-24:00:00结算并重置积分,在此期间无法进入狩猎游戏,结算时积分排名前15的玩家可以在下周领取本周的特殊奖励,若玩家在一周内未领取特殊奖励,系统将自动发放奖励到玩家的帐号。",
        .helpSize = {600, 300},
        .rewards = huntSettings().getHuntingReward(),
        .lastRank = getProfile()->getHuntingGameTop(),
        .isRewardTaken = getProfile()->getReceiveLastWeekHuntingGameReward()};
    showContest(contest, getContainer(), getGetLastWeekReward());
}

void XUIHuntingGameTop::showOwnStanding(XModelTopUnitUser* own) {
    enum Tag { Points = 8, Name, Flag, Level };
    // The tags run from 8 to 11 in the layout. The points come from the profile, while name,
    // country and level come from the ranking's answer.
    getXuiNode()->tsetNumber(Points, XUILogicManager::getUserFast()->getHuntingIntegral());
    getXuiNode()->tsetString(Name, own->getName());
    showOwnFlag(Flag, XUILogicManager::getContryBadge(own->getContry()));
    getXuiNode()->tsetString(Level, own->getLevelString());
}

void XUIHuntingGameTop::showStanding(XLNode* row, XModelTopUnit* entry) {
    // The points of an entry are text already, so they are set as they came.
    row->tsetString(pointsTag, entry->getHuntingIntegral());
    row->tsetString(nameTag, entry->getName());
}

void XUIHuntingGameTop::getLastWeekRewardClicked(Ref*) { claim(XActionDefault::create<XCRHuntingGameLastWeekReceive>()); }

void XUIHuntingGameTop::closeClicked(Ref*) { hideByDefaultAnim(); }
