/*
 * Declares the page of applications and its cell. Each cell keeps its applicant and sends the
 * decision on him; the page supplies the rows and is reloaded afterwards.
 */
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/legion/mine/XNodeMyJT.h"
#include "xlib/list/XLTableView.h"

class XActionDefault;
class XCAsObject;

// A player who asks to join.
class XNodeJTRequestCellItem : public XWq3CellItem {
    XL_LAYOUT(XNodeJTRequestCellItem, XWq3CellItem, "jt_request_cell")
    void loadData(XCAsObject* applicant);

    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelLV)
    XL_NODE(XLLabelTTF, LabelTitle)
    XL_NODE(XLLabelTTF, LabelStatus)
    XL_VALUE(XCAsObject*, DataObj)

    XL_HANDLER(btnPassClick)
    XL_HANDLER(btnConfuseClick)  // refuses him

private:
    // Shared by acceptance and refusal.
    void handleDecision();
};

// The applications to the player's legion, which its officers accept or refuse.
class XNodeMyJTRequestList : public XNodeMyJTPage, public XLTableViewDelegate {
    XL_LAYOUT(XNodeMyJTRequestList, XNodeMyJTPage, "jt_request_list")
    bool init() override;
    // Also called by the cells after a decision.
    void refresh() override;

    XL_NODE(XLNode, ContainerContent)

    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override;

private:
    // Receives the list that refresh() asked for.
    void handelS(XActionDefault* action);

    // Weak, since the container owns the table.
    WeakPtr<XLTableView> _table;
};
