// The rows of the catalogue's lists. Each takes its object once.
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLGraph.h"

// A group of talents, with the number that the player has of it.
class XNodeTalentGroupCell : public XWq3CellItem {
    XL_CLASS(XNodeTalentGroupCell, XWq3CellItem)
    XL_NODE(XLGraph, Icon)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelMain)
    XL_NODE(XLLabelTTF, LabelNum)

protected:
    void showTexts(const XCAsObject* group);
};

class XNodeTalentRightShortCell : public XNodeTalentGroupCell {
    XL_LAYOUT(XNodeTalentRightShortCell, XNodeTalentGroupCell, "talent_package_short_cell")
    void loadData(const XCAsObject* group);
    XL_NODE(XLGraph, MainIcon)
};

class XNodeTalentRightLongCell : public XNodeTalentGroupCell {
    XL_LAYOUT(XNodeTalentRightLongCell, XNodeTalentGroupCell, "talent_package_long_cell")
    void loadData(const XCAsObject* group);
};

// One talent, which may be ticked as a material.
class XNodeTalentRightEndCell : public XWq3CellItem {
    XL_LAYOUT(XNodeTalentRightEndCell, XWq3CellItem, "talent_package_streng_cell")
    void loadData(const XCAsObject* talent, bool ticked);
    void setTicked(bool ticked);
    bool isTicked() const { return !getTick()->getChildren().empty(); }

    XL_NODE(XLGraph, Icon)
    XL_NODE(XLNode, Tick)
    XL_NODE(XLNode, LabelGrade)
};
