#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/legion/mine/XNodeMyJT.h"
#include "xlib/list/XLTableView.h"

class XActionDefault;
class XCAsObject;

// One line of the log: the server's words, and when it happened.
class XNodeMyJTEventCellItem : public XWq3CellItem {
    XL_LAYOUT(XNodeMyJTEventCellItem, XWq3CellItem, "jt_event_cell")
    void loadData(XCAsObject* event);

    XL_NODE(XLLabelTTF, LabelContent)
};

// The log of what has happened in the player's legion.
class XNodeMyJTEvent : public XNodeMyJTPage, public XLTableViewDelegate {
    XL_LAYOUT(XNodeMyJTEvent, XNodeMyJTPage, "jt_event")
    bool init() override;
    void refresh() override;

    XL_NODE(XLNode, ContainerContent)

    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override;

private:
    void handleS(XActionDefault* action);

    WeakPtr<XLTableView> _table;
};
