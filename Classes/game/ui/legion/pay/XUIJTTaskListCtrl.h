#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"

class XActionDefault;
class XCAsObject;

// What one member has put into the pool: this week (the labels with a "p"), and in all.
class XUIJTTaskListCellCtrl : public XWq3CellItem {
    XL_LAYOUT(XUIJTTaskListCellCtrl, XWq3CellItem, "jt_task_list_cell")
    void loadData(XCAsObject* member);
    // "99999", "10万"; it knows no larger unit.
    static std::string int2strPerfect(int number);

    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelProc)
    XL_NODE(XLLabelTTF, LabelpSendCoin)
    XL_NODE(XLLabelTTF, LabelpSendToken)
    XL_NODE(XLLabelTTF, LabelpSendGold)
    XL_NODE(XLLabelTTF, LabelpSendCrop)
    XL_NODE(XLLabelTTF, LabelSendCoin)
    XL_NODE(XLLabelTTF, LabelSendToken)
    XL_NODE(XLLabelTTF, LabelSendGold)
    XL_NODE(XLLabelTTF, LabelSendCrop)
};

// Who has given what for the legion's pay.
class XUIJTTaskListCtrl : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIJTTaskListCtrl, XLUIViewController, "jt_task_list")
    void viewDidLoad() override;
    void refreshUI() override;

    XL_NODE(XLNode, ContainerMemberList)
    XL_HANDLER(btnCloseClick)

    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override;

private:
    void handleS(XActionDefault* action);

    WeakPtr<XLTableView> _memberTable;
};
