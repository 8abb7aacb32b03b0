#pragma once

#include "xlib/list/XLTableView.h"

// Who has climbed highest.
class XNodeBaizhanTop : public XLNode, public XLTableViewDelegate {
public:
    // As large as the parent, to which the caller adds it.
    static XNodeBaizhanTop* create(Node* parent) { return make<XNodeBaizhanTop>(parent); }
    using XLNode::init;
    virtual bool init(Node* parent);

    // The rows of an answer, which may be null.
    void showClimbers(const Array* rows);
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

private:
    WeakPtr<XLTableView> _table;
};
