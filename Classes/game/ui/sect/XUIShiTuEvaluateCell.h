#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"

// One grade that an apprentice can give, with what it brings his master.
class XUIShiTuEvaluateCell : public XWq3CellItem {
    XL_LAYOUT(XUIShiTuEvaluateCell, XWq3CellItem, "shitu_evaluate_cell")
    XL_NODE(XLLabelTTF, Label1)  // the grade
    XL_NODE(XLLabelTTF, Label2)  // the reward

    // "grade@fame@gold"
    void loadData(std::string_view text);
};
