// The talents that a commission may bring, and those that it has brought. Both take the whole data of an answer.
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "service/object/XCAsObject.h"
#include "xlib/list/XLTableHorizontalView.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"

// Meant to sit inside another window. Its list is filled once, in init, so a new answer needs a
// new node.
class XNodeTalentTaskShowRewardCtrl : public XLXUINode, public XLTableHorizontalViewDelegate {
    XL_LAYOUT(XNodeTalentTaskShowRewardCtrl, XLXUINode, "talent_task_reward")
    using XLXUINode::init;
    bool init(XCAsObject* data);

    XL_NODE(XLNode, ItemsContainer)

    void tableViewSetupCell(XLTableHorizontalView* table, XLTableHorizontalViewCell* cell) override;
};

// Takes two steps: init only keeps the answer, and viewDidLoad builds the list from it.
class XUITalentTaskRewardCtrl : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUITalentTaskRewardCtrl, XLUIViewController, "talent_task_addtalent")
    using XLUIViewController::init;
    bool init(XCAsObject* data);

    // Must hold the answer before viewDidLoad runs, which reads its rows from here.
    XL_VALUE(XCAsObject*, DataObj)
    XL_NODE(XLNode, ItemsContainer)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
};

// The row of both lists above, so a change here shows in either. It reads type, icon and color
// from a reward.
class XUITalentTaskRewardCell : public XWq3CellItem {
    XL_LAYOUT(XUITalentTaskRewardCell, XWq3CellItem, "talent_task_reward_cell")
    void loadData(const XCAsObject* reward);

    XL_NODE(XLGraph, Icon)
};
