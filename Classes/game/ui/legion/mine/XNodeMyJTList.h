#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/legion/mine/XNodeMyJT.h"
#include "xlib/list/XLTableView.h"

class XActionDefault;
class XCAsObject;

// A member of the player's legion.
class XNodeMyJTListCell : public XWq3CellItem {
    XL_LAYOUT(XNodeMyJTListCell, XWq3CellItem, "jt_member_panelL_cell")
    void loadData(XCAsObject* member);

    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelProc)
    XL_NODE(XLLabelTTF, LabelContribute)
    XL_NODE(XLLabelTTF, WeekContribute)
};

// All members of the player's legion, and the details of one beside them.
class XNodeMyJTList : public XNodeMyJTPage, public XLTableViewDelegate {
    XL_LAYOUT(XNodeMyJTList, XNodeMyJTPage, "jt_member_panelL")
    bool init() override;
    void refresh() override;
    // That of the open legion window, if there is one.
    static void refreshOpenPage();

    XL_NODE(XLNode, ContainerMemberList)
    XL_NODE(XLNode, ClipZone)

    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override;
    void tableViewCellCannotSelectedClicked(XLTableView*, XLTableViewCell* cell) override { showDetails(cell->getItem()); }

private:
    void handleS(XActionDefault* action);
    void showDetails(Ref* member);

    WeakPtr<XLTableView> _memberTable;
};
