#pragma once

#include "xlib/list/XLTable.h"

// The list of nearly every screen, scrolled up and down:
//
//     void XUIHeroTeachController::viewDidLoad() {
//         _table = XLTableView::createIn(getContainer(), this, "暂无英雄");
//         _table->setItems(sortedHiredHeroes(), false);
//     }
//     void XUIHeroTeachController::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
//         cell->setContent(XWq3CellHero::create(cell->getItem()));
//     }

class XLTableView;

struct XLTableViewIndex {
    unsigned row = 0, column = 0;   // from the top left
    unsigned index = 0, count = 0;  // of the item, and of all items
};

class XLTableViewCell : public XLTableCell<XLTableView, XLTableViewCell, XLTableViewIndex> {};

class XLTableViewDelegate : public XLTableDelegate<XLTableView, XLTableViewCell> {};

class XLTableView : public XLTable<XLTableView, XLTableViewCell, XLTableViewIndex, XLTableViewDelegate> {
public:
    static constexpr auto direction = ScrollView::Direction::Vertical;

    int getRow() const { return getLineCount(); }
    // Brings the item's row to the middle of the list, as far as it scrolls.
    void doSelectedRange(const Ref* item) { scrollTo(getCellFromItem(item), false); }

protected:
    Vec2 offsetShowing(const XLTableViewCell& cell) const override;
};
