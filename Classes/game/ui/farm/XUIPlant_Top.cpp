/*
 * Fills a contest window with the ranking by farm points. viewDidLoad gathers texts, rewards and
 * last month's result in one Contest and hands it to showContest. showStanding writes one entry
 * into its row, and showOwnStanding writes the player's own line.
 */
#include "game/ui/farm/XUIPlant_Top.h"

#include "game/request/XActionDefault.h"
#include "game/request/farm/FarmRequests.h"
#include "game/ui/farm/Farm.h"

XL_REGISTER(XUIPlant_Top)

void XUIPlant_Top::viewDidLoad() {
    // The named fields must stay in the order in which Contest declares them. The profile's values
    // are read once, when the window loads.
    const Contest contest{
        .topType = 5,
        .listKey = "农场积分排行",
        .rowLayout = "plant_unit",
        .unranked = "千名之外",
        .rules =
            "每月最后一天23:00:00-24:00:00结算并重置积分,在此期间无法进入耕种游戏,结算时积分排名前15的玩家可以在下月领取本月的特殊奖励,若玩家在一月内未领取特殊奖励,系统将自动发放奖励到玩家的帐号。",
        .helpSize = {600, 260},
        .rewards = farmSettings().getPlantTopReward(),
        .lastRank = getProfile()->getLastMonthPlantTop(),
        .isRewardTaken = getProfile()->getLastMonthPlantReward()};
    showContest(contest, getTopCells(), getGetLastMonthReward());
    // Fills the player's line with placeholders while his rank is unknown.
    refreshMe(unknownRank, " ");
}

void XUIPlant_Top::showOwnStanding(XModelTopUnitUser* own) {
    // Counting goes on from 8, so Flag is 9, Level 10 and Points 11. The order must match the tags
    // in the layout.
    enum Tag { Name = 8, Flag, Level, Points };
    getXuiNode()->tsetString(Name, own->getName(), own->getColor());
    showOwnFlag(Flag, own->getContryGraph());
    getXuiNode()->tsetString(Level, own->getLevelString());
    getXuiNode()->tsetNumber(Points, own->getPlantIntegral());
}

void XUIPlant_Top::showStanding(XLNode* row, XModelTopUnit* entry) {
    row->tsetNumber(pointsTag, entry->getPlantIntegral());
    row->tsetString(nameTag, entry->getName(), entry->getColor());
}

void XUIPlant_Top::getLastMonthRewardClicked(Ref*) { claim(XActionDefault::create<XCRPlantLastMonthReceive>()); }

void XUIPlant_Top::outClicked(Ref*) { hideByDefaultAnim(); }
