/*
 * Shows the lords in a table that fills this node and has it as its delegate, which builds a row
 * for each item and answers taps.
 */
#include "game/ui/arena/XNodeYanWuScrollL.h"

#include "game/ui/arena/ArenaCells.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

bool XNodeYanWuScrollL::init(const Size& size) {
    if (!XLNode::init()) return false;
    setContentSize(size);
    _table = XLTableView::createIn(this, this, XLLocal::localized("暂无排行"));
    _table->setPadding(0);
    return true;
}

void XNodeYanWuScrollL::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    // Rows are not selectable, so their taps arrive in tableViewCellCannotSelectedClicked.
    cell->setCanSelected(false);
    XNodeYanwuCellL* row = XNodeYanwuCellL::create();
    if (!row) return;
    row->setDataObj(as<XCAsObject>(cell->getItem()));
    row->loadData();
    cell->setContent(row);
}

void XNodeYanWuScrollL::tableViewCellCannotSelectedClicked(XLTableView*, XLTableViewCell* cell) {
    const auto* lord = as<XCAsObject>(cell->getItem());
    // An item without a uid opens nothing.
    if (const char* uid = lord ? lord->getPropertyStr("uid") : nullptr) XWindows::open("XUIPlayerInfoController", uid);
}
