#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"

class XCAsObject;

// A member to whom the leader can hand the legion.
class XNodeLeaderAssignCell : public XWq3CellItem {
    XL_LAYOUT(XNodeLeaderAssignCell, XWq3CellItem, "jt_leader_assign_cell")
    void loadData(XCAsObject* member);

    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelProc)
    XL_NODE(XLLabelTTF, LabelContri)
    XL_VALUE(XCAsObject*, DataObj)

    XL_HANDLER(btnAssignClick)

private:
    void handleS();
};

// A leader who wants to leave chooses his successor first. Afterwards he is a plain member, and can go like any other.
class XUIJTLeaderAssignCtrl : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIJTLeaderAssignCtrl, XLUIViewController, "jt_leader_assign")
    bool init() override;
    void viewDidLoad() override;
    // Once the panel is shown.
    void setMembers(const Array* members);

    XL_NODE(XLNode, ContainerMemberList)
    XL_HANDLER(btnCloseClick)

    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override;

private:
    WeakPtr<XLTableView> _transferTable;
};
