#pragma once

#include "xlib/list/XLTableView.h"

// The ladder of the arena. Its items are the server's objects; a tap on one opens that lord's card.
class XNodeYanWuScrollL : public XLNode, public XLTableViewDelegate {
public:
    static XNodeYanWuScrollL* create(const Size& size) { return make<XNodeYanWuScrollL>(size); }
    using XLNode::init;
    virtual bool init(const Size& size);
    XLTableView* getTableView() const { return _table; }

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellCannotSelectedClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    WeakPtr<XLTableView> _table;
};
