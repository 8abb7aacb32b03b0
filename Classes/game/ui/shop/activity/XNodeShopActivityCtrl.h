#pragma once

#include "game/request/XActionDefault.h"
#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/list/XLTableView.h"

// The mall's tab of the day's activities: their list, and beside it the panel of the selected one, which is 616 x 366.
// Panels reach it through XGroupManager::getShopActivityCtrl().
class XNodeShopActivityCtrl : public XLXUINode, public XLTableViewDelegate {
    XL_LAYOUT(XNodeShopActivityCtrl, XLXUINode, "shop_mall_shop_activity")
    using XLXUINode::init;
    bool init() override;
    // Asks the server anew. The answer replaces the panel of the selected activity.
    virtual void refreshUI();
    // What an answer lists for an activity; null when it has nothing.
    static Array* goodsOf(const XCAsObject* answer, const std::string& activity);

    std::string currentActivityName;
    XL_VALUE(XCAsObject*, DataObj1)  // the last answer
    XL_VALUE(XCAsObject*, DataObj)   // its "商城活动信息"

    XL_NODE(XLNode, LeftContainer)
    XL_NODE(XLNode, RightContainer)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void handle(XCAsObject* answer);
    void openPanel();

    WeakPtr<XLTableView> _table;
    WeakPtr<Node> _marker;
};

class XNodeShopActivityLeftCell : public XWq3CellItem {
    XL_LAYOUT(XNodeShopActivityLeftCell, XWq3CellItem, "shop_mall_shop_activity_left")
    void loadData(XCAsObject* entry);

    XL_VALUE(XCAsObject*, DataObj)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLGraph, ButtonLeft)
    XL_NODE(XLGraph, IconRed)
};
