#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "service/object/XCAsObject.h"

// One of the lesser attributes of a talent, with a bar that shows how well it has turned out.
class XNodeTalentLeftStrengCell : public XWq3CellItem {
    XL_LAYOUT(XNodeTalentLeftStrengCell, XWq3CellItem, "talent_left_streng_cell")
    // In the layout. The bar is a part of the icon, and moves with it.
    static constexpr int iconTag = 100;

    // Takes an entry of "副属性", once.
    virtual void loadData(const XCAsObject* row);

    XL_NODE(XLGraph, Icon)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelNum)
    XL_VALUE(ProgressTimer*, TimerBar)

protected:
    virtual float getBarLength() const { return 8.67f; }
};
