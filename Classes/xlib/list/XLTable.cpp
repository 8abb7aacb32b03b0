/*
 * Builds one cell per item in a scrolling grid and keeps one cell selected. setItems copies the
 * items and calls refreshUI, which drops every old cell, measures one trial cell and lets
 * layOutCells place the real ones. The layout is reckoned across and along the scrolling, and
 * turned swaps the axes for the horizontal list. A tap goes from the row's button through the cell
 * to the table's cellClicked, and selecting from code takes the same path before it scrolls. Cells
 * get their content from the delegate, so it must be set before the items. Delegate calls may
 * rebuild or release the list, hence the many local RefPtrs.
 */
#include "xlib/list/XLEmptyNotice.h"
#include "xlib/list/XLTableHorizontalView.h"
#include "xlib/list/XLTableView.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLMath.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenuItem.h"

// ---------------------------------------------------------------- cells

template <class Table, class Cell, class Index>
void XLTableCell<Table, Cell, Index>::setContent(Node* row) {
    // _content is weak, so the row lives only as long as its parent or somebody else holds it.
    // With a null row the method ends early and the cell keeps its former size.
    if (Node* old = getContent()) removeChild(old);
    _content = row;
    if (!row) return;
    addChild(row);
    setContentSize(row->getContentSize());
    // Rows from layouts number their labels too, and a text is never the mark.
    Node* mark = row->getChildByTag(selectedTag);
    // This also refreshes the visibility, so the mark of a row put into a selected cell shows at
    // once.
    setSelectedAndUnselectedNode(as<XLLabelTTF>(mark) ? nullptr : mark, nullptr);
    bindButtonToCell(row->childByTag<XLMenuItem>(buttonTag));
}

template <class Table, class Cell, class Index>
void XLTableCell<Table, Cell, Index>::setSelected(bool selected) {
    // Changes only the cell's flag and marks. The table's _selectedCell stays as it is and no
    // delegate hears of it, so a real change of selection has to go through XLTable::cellClicked.
    if (selected == _selected) return;
    _selected = selected;
    refreshNode();
}

template <class Table, class Cell, class Index>
void XLTableCell<Table, Cell, Index>::setCanSelected(bool canSelected) {
    _canSelected = canSelected;
    if (!canSelected) setSelected(false);
}

template <class Table, class Cell, class Index>
void XLTableCell<Table, Cell, Index>::setSelectedAndUnselectedNode(Node* selected, Node* unselected) {
    _selectedNode = selected;
    _unselectedNode = unselected;
    refreshNode();
}

template <class Table, class Cell, class Index>
void XLTableCell<Table, Cell, Index>::refreshNode() {
    // Both pointers are weak and either may be null, for want of such a node or because it is gone
    // by now.
    if (_selectedNode) _selectedNode->setVisible(_selected);
    if (_unselectedNode) _unselectedNode->setVisible(!_selected);
}

template <class Table, class Cell, class Index>
void XLTableCell<Table, Cell, Index>::bindButtonToCell(XLMenuItem* button) {
    if (button) button->setTarget(this, &XLTableCell::cellClicked);
}

template <class Table, class Cell, class Index>
void XLTableCell<Table, Cell, Index>::cellClicked(Ref*) {
    // The table is held weakly, so a cell that outlives its list ignores the tap.
    if (_table) _table->cellClicked(static_cast<Cell*>(this), true, false);
}

template <class Table, class Cell, class Index>
bool XLTableCell<Table, Cell, Index>::isInView() const {
    // isInTable must come first, because rectInTable uses the parent without a check.
    return isInTable() && XLRectContainsRect(Rect({}, _table->getContentSize()), rectInTable());
}

template <class Table, class Cell, class Index>
void XLTableCell<Table, Cell, Index>::visit(Renderer& renderer, const Transform& parentToWorld) {
    // Long lists would cost the most where they show nothing. Marks and badges may hang over the edges of a row, but
    // never as far as the list is large.
    if (isInTable()) {
        // The cell is skipped only when it misses an area three times the list in each direction.
        // For a list of 300 x 200 this reaches from (-300, -200) to (600, 400).
        const Size size = _table->getContentSize();
        if (!Rect(-Vec2(size), size * 3).intersectsRect(rectInTable())) return;
    }
    XLNode::visit(renderer, parentToWorld);
}

template <class Table, class Cell, class Index>
bool XLTableCell<Table, Cell, Index>::isInTable() const {
    // False for the measured cell, which never gets a parent, and for cells that were removed from
    // the list.
    return _table && getParent() && getParent() == _table->getScrollView()->getContainer();
}

template <class Table, class Cell, class Index>
Rect XLTableCell<Table, Cell, Index>::rectInTable() const {
    // The bounding box is in the container's coordinates. The container's own transform holds the
    // scrolling, and applying it gives the place in the scroll view, which covers the table.
    return getParent()->nodeToParent().apply(getBoundingBox());
}

// ---------------------------------------------------------------- the list

template <class Table, class Cell, class Index, class Delegate>
Table* XLTable<Table, Cell, Index, Delegate>::createIn(Node* container, Delegate* delegate, const std::string& emptyMessage) {
    // A layout need not have the container.
    Table* table = create(container ? container->getContentSize() : Size());
    table->setEmptyMessage(XLLocal::localized(emptyMessage));
    table->setDelegate(delegate);
    if (container) container->addChild(table);
    return table;
}

template <class Table, class Cell, class Index, class Delegate>
bool XLTable<Table, Cell, Index, Delegate>::init(const Size& size) {
    // The size has to be set before the scroll view is made, since that one covers the node as it
    // is then.
    if (!XLNode::init()) return false;
    setPadding(7);
    setDefaultSelected(true);
    setContentSize(size);
    _scrollView = XLScrollView::createIn(this, Table::direction);
    _emptyMessage = XLLocal::localized(defaultEmptyMessage);
    _labelEmpty = createEmptyNotice(size, _emptyMessage);
    _labelEmpty->setVisible(false);
    addChild(_labelEmpty);
    return true;
}

template <class Table, class Cell, class Index, class Delegate>
void XLTable<Table, Cell, Index, Delegate>::setDelegate(Delegate* delegate) {
    // A delegate that is also a Ref is watched through a weak pointer. _delegateIsObject tells one
    // that has died, for which getDelegate returns null, from one that never was a Ref. The latter
    // cannot be watched and must be unset before it goes.
    _delegate = delegate;
    _delegateObject = dynamic_cast<Ref*>(delegate);
    _delegateIsObject = _delegateObject;
}

template <class Table, class Cell, class Index, class Delegate>
void XLTable<Table, Cell, Index, Delegate>::setEmptyMessage(const std::string& message) {
    _emptyMessage = message;
    _labelEmpty->setString(message);
}

template <class Table, class Cell, class Index, class Delegate>
void XLTable<Table, Cell, Index, Delegate>::setVisible(bool visible) {
    XLNode::setVisible(visible);
    // There is no scroll view until init has made it.
    if (_scrollView) _scrollView->setVisible(visible);
}

// ---------------------------------------------------------------- items

template <class Table, class Cell, class Index, class Delegate>
void XLTable<Table, Cell, Index, Delegate>::setItems(const Array* items, bool notify) {
    // refreshUI removes the cells, and replacing _items releases the old array, so the selected
    // item is held here until it has been looked up in the new list.
    const RefPtr<Ref> keepTable = this, selected = getSelectedItem();
    const RefPtr<Array> before = _items;
    const int place = before ? before->indexOfObject(selected) : Array::invalidIndex;
    const RefPtr<Array> now = Array::create();
    // The list has an array of its own, so later changes to the caller's array do not reach it.
    if (items) now->addObjectsFromArray(items);
    _items = now;
    refreshUI();
    _labelEmpty->setVisible(now->empty());
    if (!getDefaultSelected() || now->empty()) return;

    Ref* first = now->objectAtIndex(0);
    if (!before) {
        // The very first items select without animation, and quietly: a first cell that cannot be
        // selected is not reported.
        doSeletecdFirstItem(notify, false, true);
    } else if (selected) {
        // With A, B, C and B selected, place is 1. If the new items are A, C, then B is gone and C
        // at place 1 follows it. If nothing stands at that place, the first item is taken.
        Ref* successor = now->objectAtIndex(place);
        selectedItem(now->containsObject(selected) ? selected.get() : successor ? successor : first, notify, false);
    }
    // The delegate may have given the list other items meanwhile.
    if (_items != now || getSelectedCell()) return;
    // Reached when nothing was selected before or the choice above was refused. A first cell whose
    // own flag forbids it is left alone, and then the list has no selection.
    if (Cell* cell = getCellFromItem(first); cell && cell->canSelected()) selectedItem(first, notify, false);
}

template <class Table, class Cell, class Index, class Delegate>
Cell* XLTable<Table, Cell, Index, Delegate>::createCell(const Index& index, Ref* item) {
    // Table, index and item are set before the delegate is called, because it reads them to build
    // the row. The cell is not yet in the scroll view at that time.
    Cell* cell = Cell::create();
    cell->setTableView(static_cast<Table*>(this));
    cell->setIndex(index);
    cell->setItem(item);
    tell(&Delegate::tableViewSetupCell, cell);
    return cell;
}

template <class Table, class Cell, class Index, class Delegate>
void XLTable<Table, Cell, Index, Delegate>::refreshUI() {
    // Reset by hand, as somebody may still hold the removed cell and then the weak pointer would
    // not clear itself.
    _selectedCell.reset();
    _scrollView->getContainer()->removeAllChildren();
    _columns = _lines = 0;
    if (!_items || _items->empty()) return _scrollView->setContentSize(getContentSize());

    Cell* measured = createCell({0, 0, 0, static_cast<unsigned>(_items->count())}, _items->objectAtIndex(0));
    // It never comes on stage, and what was started in it would wait for that.
    measured->cleanup();
    // The start offset depends on the content size, so the layout has to come first.
    layOutCells(measured->getContentSize());
    _scrollView->setContentOffset(startOffset());
}

// How many cells fit side by side.
static int cellsIn(float room, float length, float padding) {
    // A cell longer than the room gives 0, and then layOutCells builds none. Otherwise the padding
    // is added to the room because the last cell needs none behind it: room 300, length 90 and
    // padding 7 give 307 / 97, so 3 cells, which take 284.
    if (length > room) return 0;
    // Cells without a size would fit without end.
    return length + padding < 1 ? 1 : static_cast<int>((room + padding) / (length + padding));
}

// Turns (x, y) into (across, along) the direction of scrolling, and back.
template <class Table>
static Vec2 turned(Vec2 point) {
    return Table::direction == ScrollView::Direction::Vertical ? point : Vec2{point.y, point.x};
}

template <class Table, class Cell, class Index, class Delegate>
void XLTable<Table, Cell, Index, Delegate>::layOutCells(const Size& cellSize) {
    constexpr float widestMargin = 7;
    // Held for the whole loop, since the delegate is called for each cell and may replace _items.
    const RefPtr<Array> items = _items;
    const int count = items->count();
    const float padding = getPadding();
    const float room = turned<Table>(getContentSize()).x, length = turned<Table>(cellSize).x;
    _columns = cellsIn(room, length, padding);
    // Rounded up, so that a last line that is not full counts too: 7 items in 3 columns give 9 / 3
    // = 3 lines.
    _lines = _columns > 0 ? (count + _columns - 1) / _columns : 0;

    // The columns stand in the middle. The same gap is left before the first line and behind the last, up to a limit.
    const float gap = (room - _columns * (length + padding) + padding) / 2;
    // With room 300, length 90, padding 7 and 3 columns the gap is (300 - 291 + 7) / 2 = 8. Across
    // it stays 8, along the scrolling it is cut to 7.
    const Vec2 border = turned<Table>({gap, std::min(gap, widestMargin)});
    const Vec2 step = Vec2(cellSize) + Vec2{padding, padding}, cells = turned<Table>(Vec2(_columns, _lines));
    // Across, this comes to exactly the room, here 3 * 97 - 7 + 16 = 300, so the content never
    // exceeds the list in that direction.
    const Size content{cells.x * step.x - padding + 2 * border.x, cells.y * step.y - padding + 2 * border.y};
    _scrollView->setContentSize(content);

    for (int i = 0; i < count && _columns > 0; ++i) {
        const int line = i / _columns, column = i % _columns;
        const Vec2 place = turned<Table>(Vec2(column, line));
        const Index index{unsigned(line), unsigned(column), unsigned(i), unsigned(count)};
        Cell* cell = createCell(index, items->objectAtIndex(i));
        cell->setAnchorPoint(XL_LEFT_TOP);
        cell->setPosition(border.x + place.x * step.x, content.height - border.y - place.y * step.y);
        _scrollView->addChild(cell);
    }
}

template <class Table, class Cell, class Index, class Delegate>
Vec2 XLTable<Table, Cell, Index, Delegate>::startOffset() const {
    // A positive low.x means content narrower than the view, and half of it centres the content:
    // 100 gives 50. A negative one becomes 0, the left edge.
    const Vec2 low = _scrollView->getMinOffset();
    return {std::max(low.x, 0.0f) / 2, low.y};
}

template <class Table, class Cell, class Index, class Delegate>
void XLTable<Table, Cell, Index, Delegate>::scrollTo(const Cell* cell, bool animated) {
    if (cell) _scrollView->setContentOffset(offsetShowing(*cell), animated);
}

Vec2 XLTableView::offsetShowing(const XLTableViewCell& cell) const {
    const Vec2 low = getScrollView()->getMinOffset(), high = getScrollView()->getMaxOffset();
    // Nothing to scroll. Leaving here also keeps the bounds in order for std::clamp, which needs
    // the lower one first.
    if (low.y >= high.y) return startOffset();
    // The row is unsigned, and the cast keeps the subtraction signed.
    const int rowsFromBottom = getRow() - static_cast<int>(cell.getIndex().row);
    // The upper edge of the row, measured from the bottom of the content. With 10 rows in 1000
    // points, row 4 has 6 rows from its top down, so top is 600. In a view of 300 with cells of 90
    // the offset is 150 - 600 + 45 = -405, which puts the cell's middle at 150.
    const int top = static_cast<int>(rowsFromBottom * getScrollView()->getInnerSize().height / getRow());
    const float offset = getContentSize().height / 2 - top + cell.getContentSize().height / 2;
    return {0, std::clamp(offset, low.y, high.y)};
}

// ---------------------------------------------------------------- selection

template <class Table, class Cell, class Index, class Delegate>
Cell* XLTable<Table, Cell, Index, Delegate>::getCellFromItem(const Ref* item) const {
    // Compares pointers, not values, and takes the first match, so an object that is in the list
    // twice leads to only one of its cells.
    for (Node* child : _scrollView->getContainer()->getChildren()) {
        auto* cell = as<Cell>(child);
        if (cell && cell->getItem() == item) return cell;
    }
    return nullptr;
}

template <class Table, class Cell, class Index, class Delegate>
void XLTable<Table, Cell, Index, Delegate>::clearSelection() {
    if (_selectedCell) _selectedCell->setSelected(false);
    _selectedCell.reset();
}

template <class Table, class Cell, class Index, class Delegate>
Ref* XLTable<Table, Cell, Index, Delegate>::doSelectedItem(Ref* item, bool notify, bool animated, bool quiet) {
    // The cell is held because the click may rebuild the list; it has no parent then and is not
    // scrolled to. The returned item says that a cell was found, not that it could be selected.
    const RefPtr<Cell> cell = getCellFromItem(item);
    if (!cell) return nullptr;
    const RefPtr<Ref> keepTable = this;
    cellClicked(cell, notify, quiet);
    // The delegate may have filled the list anew.
    if (cell->getParent()) scrollTo(cell, animated);
    return item;
}

template <class Table, class Cell, class Index, class Delegate>
void XLTable<Table, Cell, Index, Delegate>::doSeletecdFirstItem(bool notify, bool animated, bool quiet) {
    if (_items && !_items->empty()) doSelectedItem(_items->objectAtIndex(0), notify, animated, quiet);
}

template <class Table, class Cell, class Index, class Delegate>
void XLTable<Table, Cell, Index, Delegate>::cellClicked(Cell* cell, bool notify, bool quiet) {
    // In each of its calls the delegate may fill the list anew, or take it down together with itself.
    const RefPtr<Ref> keepTable = this, keepCell = cell;
    // A refused click leaves the old selection untouched.
    if (!cellCanSelected(cell)) {
        if (notify && !quiet) tell(&Delegate::tableViewCellCannotSelectedClicked, cell);
        return;
    }
    // This report goes out even without notify. The flag is checked besides _selectedCell because
    // setSelected can also be called on a cell directly.
    if (!reselectOnClick && (cell->isSelected() || cell == _selectedCell)) {
        return tell(&Delegate::tableViewCellSelectedClicked, cell);
    }
    // With reselectOnClick this may be the clicked cell itself, which is then unselected and
    // selected again, and the delegate hears both.
    const RefPtr<Cell> old = _selectedCell.get();
    if (old) old->setSelected(false);
    cell->setSelected(true);
    // The selection is complete before the delegate hears of it, so getSelectedItem already gives
    // the new item inside its calls.
    _selectedCell = cell;
    if (!notify) return;
    if (old) tell(&Delegate::tableViewCellUnselected, old);
    tell(&Delegate::tableViewCellSelected, cell);
    tell(&Delegate::tableViewCellClicked, cell);
}

template <class Table, class Cell, class Index, class Delegate>
bool XLTable<Table, Cell, Index, Delegate>::cellCanSelected(Cell* cell) {
    // Keeps a delegate that is a Ref alive during the call. Its answer replaces the cell's own
    // flag, which decides only when there is no delegate.
    const RefPtr<Ref> keepDelegate = _delegateObject.get();
    Delegate* delegate = getDelegate();
    return delegate ? delegate->tableViewCellCanSelected(static_cast<Table*>(this), cell) : cell->canSelected();
}

template <class Table, class Cell, class Index, class Delegate>
template <class Call>
void XLTable<Table, Cell, Index, Delegate>::tell(Call call, Cell* cell) {
    const RefPtr<Ref> keepDelegate = _delegateObject.get();
    if (Delegate* delegate = getDelegate()) (delegate->*call)(static_cast<Table*>(this), cell);
}

// The member functions are defined in this source file, so both kinds of list have to be
// instantiated here for other files to link against them.
template class XLTableCell<XLTableView, XLTableViewCell, XLTableViewIndex>;
template class XLTable<XLTableView, XLTableViewCell, XLTableViewIndex, XLTableViewDelegate>;
template class XLTableCell<XLTableHorizontalView, XLTableHorizontalViewCell, XLTableHorizontalViewIndex>;
template class XLTable<XLTableHorizontalView, XLTableHorizontalViewCell, XLTableHorizontalViewIndex,
                       XLTableHorizontalViewDelegate>;
