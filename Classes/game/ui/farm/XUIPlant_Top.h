#pragma once

#include "game/ui/common/ranking/XUIBandRanking.h"

// The month's ranking by the farm's points, and the reward for that of last month.
class XUIPlant_Top : public XUIBandRanking {
    XL_PANEL(XUIPlant_Top, XUIBandRanking, "plant_top")
    XL_NODE(XLNode, TopCells)
    XL_NODE(XLMenuItem, GetLastMonthReward)
    XL_HANDLER(getLastMonthRewardClicked)
    XL_HANDLER(outClicked)

    void viewDidLoad() override;

protected:
    void showOwnStanding(XModelTopUnitUser* own) override;
    void showStanding(XLNode* row, XModelTopUnit* entry) override;
};
