#pragma once

#include "xlib/list/XLTable.h"

// A list that is scrolled sideways. Its lines stand side by side, each filled from the top. Selecting an item from code
// leads back to the first line.

class XLTableHorizontalView;

struct XLTableHorizontalViewIndex {
    unsigned line = 0, column = 0;  // from the left, and within the line from the top
    unsigned index = 0, count = 0;  // of the item, and of all items
};

class XLTableHorizontalViewCell
    : public XLTableCell<XLTableHorizontalView, XLTableHorizontalViewCell, XLTableHorizontalViewIndex> {};

class XLTableHorizontalViewDelegate : public XLTableDelegate<XLTableHorizontalView, XLTableHorizontalViewCell> {};

class XLTableHorizontalView : public XLTable<XLTableHorizontalView, XLTableHorizontalViewCell, XLTableHorizontalViewIndex,
                                             XLTableHorizontalViewDelegate> {
public:
    static constexpr auto direction = ScrollView::Direction::Horizontal;

    int getLine() const { return getLineCount(); }
};
