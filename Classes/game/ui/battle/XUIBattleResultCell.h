#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/widget/XLGraph.h"

// One reward of a fight: its picture, its amount and perhaps a bonus.
class XUIBattleResultCell : public XWq3CellItem {
    XL_LAYOUT(XUIBattleResultCell, XWq3CellItem, "battle_win_cell")
    // "coin_500", "prestige_20_5" with a bonus, "Equip-3_1", or "talent_PICTURE_QUALITY_TYPE_AMOUNT".
    void loadData(const std::string& entry);

    XL_NODE(XLGraph, Icon)
    XL_NODE(XLLabelTTF, Label1)  // the amount
    XL_NODE(XLLabelTTF, Label2)  // the bonus

private:
    void showReward(Node* picture, int amount);
    void showBonus(int bonus);
    void showTalent(const std::vector<std::string>& fields);
};
