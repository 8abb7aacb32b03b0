#pragma once

#include "xlib/list/XLScrollView.h"
#include "xlib/node/XLNode.h"

// What XLTableView and XLTableHorizontalView have in common: all but the direction. Screens include one of those.

// Builds the cells of a list, and hears what the player does with them.
template <class Table, class Cell>
class XLTableDelegate {
public:
    // The cell knows its item and its place. Give it its content: cell->setContent(row). This is called once more than
    // there are items, because one cell is only measured: all cells have the size of the first.
    virtual void tableViewSetupCell(Table* table, Cell* cell) = 0;
    // A click on a cell that was not selected. They come in the order unselected (the old cell), selected, clicked.
    virtual void tableViewCellClicked(Table*, Cell*) {}
    virtual void tableViewCellSelected(Table*, Cell*) {}
    virtual void tableViewCellUnselected(Table*, Cell*) {}
    // All that a click on the selected cell does, and one on a cell that cannot be selected.
    virtual void tableViewCellSelectedClicked(Table*, Cell*) {}
    virtual void tableViewCellCannotSelectedClicked(Table*, Cell*) {}
    virtual bool tableViewCellCanSelected(Table*, Cell* cell) { return cell->canSelected(); }

protected:
    ~XLTableDelegate() = default;
};

// The place of one item in a list.
template <class Table, class Cell, class Index>
class XLTableCell : public XLNode {
public:
    // What every row has: a button that is tapped, and perhaps a mark that shows while the cell is selected.
    static constexpr int buttonTag = 1, selectedTag = 2;

    static Cell* create() { return make<Cell>(); }

    // Puts a row into the cell, which takes its size, its button and its mark. Without a row the cell stays empty.
    void setContent(Node* row);
    Node* getContent() const { return _content; }

    XL_VALUE(Ref*, Item)
    Table* getTableView() const { return _table; }
    void setTableView(Table* table) { _table = table; }
    const Index& getIndex() const { return _index; }
    void setIndex(const Index& index) { _index = index; }

    bool isSelected() const { return _selected; }
    void setSelected(bool selected);
    bool canSelected() const { return _canSelected; }
    void setCanSelected(bool canSelected);

    // For cells that are not made of one row. Each of the nodes may be null; neither is retained.
    void setSelectedAndUnselectedNode(Node* selected, Node* unselected);
    void refreshNode();
    void bindButtonToCell(XLMenuItem* button);
    void cellClicked(Ref* sender);

    // Whether the list shows the whole cell.
    bool isInView() const;
    void visit(Renderer& renderer, const Transform& parentToWorld) override;

private:
    bool isInTable() const;
    Rect rectInTable() const;

    WeakPtr<Table> _table;
    WeakPtr<Node> _content, _selectedNode, _unselectedNode;
    Index _index{};
    bool _selected = false, _canSelected = true;
};

// Shows a cell for each of its items, in lines across the direction in which it scrolls. One of them is selected.
template <class Table, class Cell, class Index, class Delegate>
class XLTable : public XLNode {
public:
    static Table* create(const Size& size) { return make<Table>(size); }
    // Covers a container of a layout with a list. The message shows while there are no items.
    static Table* createIn(Node* container, Delegate* delegate, const std::string& emptyMessage = defaultEmptyMessage);
    using XLNode::init;
    virtual bool init(const Size& size);

    // Not retained.
    Delegate* getDelegate() const { return _delegateIsObject && !_delegateObject ? nullptr : _delegate; }
    void setDelegate(Delegate* delegate);

    // Copies the items and builds all cells anew. What was selected stays so: the same object, or else what has taken
    // its place. With notify the delegate hears of it.
    void setItems(const Array* items, bool notify);
    Array* getItems() const { return _items; }
    // Builds all cells anew; none is selected afterwards.
    void refreshUI();

    // Whether setItems selects a cell by itself, at first the first one.
    XL_VALUE(bool, DefaultSelected)
    // A click on the selected cell selects it once more.
    bool reselectOnClick = false;

    Cell* getCellFromItem(const Ref* item) const;
    Cell* getSelectedCell() const { return _selectedCell; }
    Ref* getSelectedItem() const { return _selectedCell ? _selectedCell->getItem() : nullptr; }
    // Clicks the item's cell as the player would, and shows it. Null when there is no such cell.
    Ref* selectedItem(Ref* item, bool notify, bool animated) { return doSelectedItem(item, notify, animated, false); }
    void seletecdFirstItem(bool notify, bool animated) { doSeletecdFirstItem(notify, animated, false); }
    // Quiet: a cell that cannot be selected is not reported.
    Ref* doSelectedItem(Ref* item, bool notify, bool animated, bool quiet);
    void doSeletecdFirstItem(bool notify, bool animated, bool quiet);
    // The delegate does not hear of it.
    void clearSelection();
    void cellClicked(Cell* cell, bool notify, bool quiet);

    // Between the cells, from the next refreshUI on.
    XL_VALUE(float, Padding)
    const std::string& getEmptyMessage() const { return _emptyMessage; }
    void setEmptyMessage(const std::string& message);
    XLLabelTTF* getLabelEmpty() const { return _labelEmpty; }
    XLScrollView* getScrollView() const { return _scrollView; }
    // How many cells stand side by side across the direction.
    int getColumn() const { return _columns; }
    void setVisible(bool visible) override;

protected:
    int getLineCount() const { return _lines; }
    // The start of the list; lines that do not fill the view stand at its top, or in its middle when they go sideways.
    Vec2 startOffset() const;
    virtual Vec2 offsetShowing(const Cell&) const { return startOffset(); }
    void scrollTo(const Cell* cell, bool animated);

private:
    static constexpr const char* defaultEmptyMessage = "暂无物品";

    Cell* createCell(const Index& index, Ref* item);
    void layOutCells(const Size& cellSize);
    bool cellCanSelected(Cell* cell);
    template <class Call>
    void tell(Call call, Cell* cell);

    Delegate* _delegate = nullptr;
    WeakPtr<Ref> _delegateObject;
    bool _delegateIsObject = false;
    RefPtr<XLScrollView> _scrollView;
    RefPtr<XLLabelTTF> _labelEmpty;
    std::string _emptyMessage;
    RefPtr<Array> _items;
    WeakPtr<Cell> _selectedCell;
    int _columns = 0, _lines = 0;
};
