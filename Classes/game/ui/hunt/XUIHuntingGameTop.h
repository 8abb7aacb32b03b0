#pragma once

#include "game/ui/common/ranking/XUIBandRanking.h"

// The week's ranking of the hunt, and the reward for that of last week.
class XUIHuntingGameTop : public XUIBandRanking {
    XL_PANEL(XUIHuntingGameTop, XUIBandRanking, "huntingGame_Top")
    XL_NODE(XLNode, Container)
    XL_NODE(XLMenuItem, GetLastWeekReward)
    XL_HANDLER(getLastWeekRewardClicked)
    XL_HANDLER(closeClicked)

    static constexpr int topType = 6;
    static constexpr const char* listKey = "狩猎积分排行";

    void viewDidLoad() override;

protected:
    void showOwnStanding(XModelTopUnitUser* own) override;
    void showStanding(XLNode* row, XModelTopUnit* entry) override;
};
