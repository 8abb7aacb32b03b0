// The rows of the lists of groups and of members. Each is made from what the server says about its group or member.
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/common/group/GroupPeriod.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLGraph.h"

class XUIGroupSelectCell : public XWq3CellItem {
    XL_LAYOUT(XUIGroupSelectCell, XWq3CellItem, "shop_group_cell")
    XL_NODE(XLLabelTTF, LabelGroup1)
    XL_NODE(XLLabelTTF, LabelGroup2)
    XL_NODE(XLLabelTTF, LabelGroup3)
    XL_NODE(XLLabelTTF, LabelGroup4)
    XL_NODE(XLLabelTTF, LabelGroup5)
    XL_NODE(XLGraph, Gray)
    XL_VALUE(XCAsObject*, DataObj)

    virtual void loadData(XCAsObject* group);
    virtual std::string getLeaderName() const { return getDataObj()->getPropertyStdStr("玩家的姓名"); }
    virtual bool canBeChosen() const { return true; }
};

// Also knows periods, anonymous leaders and groups that are not for this player.
class XUINewGroupSelectCell : public XUIGroupSelectCell {
    XL_CLASS(XUINewGroupSelectCell, XUIGroupSelectCell)
    XL_NODE(XLLabelTTF, LabelGroup6)
    XL_NODE(XLLabelTTF, LabelDescript)

    void loadData(XCAsObject* group) override;
    std::string getLeaderName() const override;
    bool canBeChosen() const override { return getRemark().empty(); }

private:
    std::string getRemark() const { return getDataObj()->getPropertyStdStr("无法参团的备注"); }
    void updateLeftTimeCD(float);

    GroupPeriod _period;
};

class XUIMyGroupCell : public XWq3CellItem {
    XL_LAYOUT(XUIMyGroupCell, XWq3CellItem, "shop_group_my_cell")
    XL_NODE(XLLabelTTF, LabelNum)
    XL_NODE(XLLabelTTF, LabelMoney)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelOne)
    XL_VALUE(XCAsObject*, DataObj)

    void loadData(XCAsObject* member);
};
