#pragma once

#include "xlib/list/XLTableView.h"

class XActionDefault;

// Who has climbed highest, as it was when the tower was opened.
class XNodeBaizhanTop : public XLNode, public XLTableViewDelegate {
public:
    // As large as the parent, to which the caller adds it.
    static XNodeBaizhanTop* create(Node* parent) { return make<XNodeBaizhanTop>(parent); }
    using XLNode::init;
    virtual bool init(Node* parent);

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

private:
    void requestTop();
    void requestSuccessed(XActionDefault* action);

    WeakPtr<XLTableView> _table;
};
