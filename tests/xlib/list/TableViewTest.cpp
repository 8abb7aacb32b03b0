/*
 * Drives the vertical list and the horizontal strip through a panel that builds their cells and
 * logs what they report. A test gives the table an array of one-letter items, then taps, selects
 * or scrolls, and compares the log, the selection and the scroll offset. The panel's size for a
 * row is read when a cell is set up, so it has to be set before the items or be followed by a
 * refresh. A hook in the panel lets a test act from inside a call, where the table and the panel
 * may both go away.
 */
#include "tests/engine/StageFixture.h"
#include "xlib/list/XLTableHorizontalView.h"
#include "xlib/list/XLTableView.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenuItem.h"

namespace {

// Item 0 is "a", item 19 is "t". Two calls give equal names but different objects, which matters
// because the table follows objects and not names.
Array* items(int count) {
    Array* array = Array::create();
    for (int i = 0; i < count; ++i) array->addObject(String::create(std::string(1, static_cast<char>('a' + i))));
    return array;
}

std::string nameOf(Ref* item) { return item ? as<String>(item)->getText() : "-"; }

// A box of the given size that is its own button, and a mark for the selected state.
XLNode* makeRow(const Size& size) {
    XLNode* row = XLNode::create();
    row->setContentSize(size);
    auto* picture = XLLayerColor::create(static_cast<int>(0xffffffff), size);
    XLMenuItem* button = XLMenuItem::createWithNormalSprite(picture, picture, picture);
    // Puts the button's corner on the row's corner, so it covers the row's whole box.
    button->setAnchorPoint(XL_LEFT_BOTTOM);
    row->addChild(button, 0, XLTableViewCell::buttonTag);
    row->addChild(XLNode::create(), 0, XLTableViewCell::selectedTag);
    return row;
}

// Writes down what it hears: a letter for the call and the name of the item.
template <class Table, class Cell, class Delegate>
struct Panel : Ref, Delegate {
    Size rowSize{90, 50};
    std::string refused, log;
    std::function<void(char, Cell*)> then = [](char, Cell*) {};

    void hear(char call, Cell* cell) {
        // The log is written before the hook runs, because the hook may release the panel and with
        // it this string.
        log += call + nameOf(cell->getItem()) + " ";
        // The hook is called through a copy: it may let the panel die, and the function stored
        // there would be destroyed while it is running.
        const auto kept = then;
        kept(call, cell);
    }
    void tableViewSetupCell(Table*, Cell* cell) override {
        cell->setContent(makeRow(rowSize));
        // A set-up goes to the hook as '!' but not into the log, so expectations need not count
        // the cells that were built.
        then('!', cell);
    }
    void tableViewCellClicked(Table*, Cell* cell) override { hear('c', cell); }
    void tableViewCellSelected(Table*, Cell* cell) override { hear('s', cell); }
    void tableViewCellUnselected(Table*, Cell* cell) override { hear('u', cell); }
    void tableViewCellSelectedClicked(Table*, Cell* cell) override { hear('S', cell); }
    void tableViewCellCannotSelectedClicked(Table*, Cell* cell) override { hear('x', cell); }
    bool tableViewCellCanSelected(Table*, Cell* cell) override { return refused != nameOf(cell->getItem()); }
};
using ListPanel = Panel<XLTableView, XLTableViewCell, XLTableViewDelegate>;
using StripPanel = Panel<XLTableHorizontalView, XLTableHorizontalViewCell, XLTableHorizontalViewDelegate>;

struct TableViewTest : StageTest {
    void SetUp() override {
        StageTest::SetUp();
        xlibInit();
        table = XLTableView::createIn(container(300, 200), panel);
    }
    Node* container(float width, float height) {
        Node* node = Node::create();
        node->setContentSize({width, height});
        scene->addChild(node);
        return node;
    }
    // Empties the log as it reads it, so each expectation sees just what has happened since the
    // one before.
    std::string log() { return std::exchange(panel->log, {}); }
    std::string selected() const { return nameOf(table->getSelectedItem()); }
    void tapItem(int index) {
        XLTableViewCell* cell = table->getCellFromItem(table->getItems()->objectAtIndex(index));
        // The middle of a 90 x 50 row. The cell must be within the view, or the tap lands
        // elsewhere.
        tap(cell->convertToWorldSpace({45, 25}));
    }

    // A new object comes with one reference, which adopt takes over without adding another.
    RefPtr<ListPanel> panel = RefPtr<ListPanel>::adopt(new ListPanel);
    RefPtr<XLTableView> table;
};

TEST_F(TableViewTest, CellsStandInCentredColumns) {
    table->setItems(items(7), false);
    // Three cells and two gaps take 3 * 90 + 2 * 7 = 284 of 300, and a fourth would need 381. The
    // 16 left over are shared by both sides, which is the x of 8 below.
    EXPECT_EQ(table->getColumn(), 3);
    EXPECT_EQ(table->getRow(), 3);
    EXPECT_EQ(table->getScrollView()->getInnerSize(), (Size{300, 3 * 57 - 7 + 14}));
    XLTableViewCell* last = table->getCellFromItem(table->getItems()->lastObject());
    EXPECT_EQ(last->getIndex().row, 2u);
    EXPECT_EQ(last->getIndex().column, 0u);
    // The place is that of the cell's left top corner: 178 less the edge of 7 and two steps of 57
    // is 57, so the last cell ends 7 above the bottom.
    EXPECT_EQ(last->getPosition(), (Vec2{8, 178 - 7 - 2 * 57}));
    // The list is shorter than its place, and stands at the top of it.
    EXPECT_EQ(table->getScrollView()->getContentOffset(), (Vec2{0, 22}));
    EXPECT_TRUE(last->isInView());

    // Neither wide cells nor empty ones stop the list.
    struct {
        Size cell;
        float padding;
        int columns, rows;
    } cases[] = {{{301, 50}, 7, 0, 0}, {{0, 0}, 0, 1, 7}, {{5, 5}, -9, 1, 7}, {{300, 50}, 7, 1, 7}};
    // A cell of 301 does not fit into 300 and leaves no columns, while one of exactly 300 does
    // fit. A step of 0 + 0 or of 5 - 9 = -4 cannot be divided into the width, so the list falls
    // back to one column.
    for (const auto& [cell, padding, columns, rows] : cases) {
        panel->rowSize = cell;
        table->setPadding(padding);
        table->refreshUI();
        EXPECT_EQ(table->getColumn(), columns) << cell.width;
        EXPECT_EQ(table->getRow(), rows) << cell.width;
    }
}

TEST_F(TableViewTest, StripIsFilledFromTheTopAndGoesSideways) {
    struct {
        Size cell;
        int count, places, lines;
        float width, start;
        Vec2 third;
    } cases[] = {{{80, 90}, 6, 1, 6, 525, 0, {179, 95}},
                 {{80, 90}, 3, 1, 3, 264, 68, {179, 95}},
                 {{80, 40}, 3, 2, 2, 180, 110, {93.5f, 93.5f}}};
    // The edge is half of what the cells leave of the height, and it is used at the sides too. For
    // 80 x 40, two cells and a gap take 87 of 100, so the edge is 6.5 and two lines are 2 * 80 + 7
    // + 13 = 180 wide. A strip narrower than 400 is centred: (400 - 180) / 2 = 110.
    const auto strips = RefPtr<StripPanel>::adopt(new StripPanel);
    for (const auto& [cell, count, places, lines, width, start, third] : cases) {
        strips->rowSize = cell;
        auto* strip = XLTableHorizontalView::createIn(container(400, 100), strips);
        strip->setItems(items(count), false);
        EXPECT_EQ(strip->getColumn(), places);
        EXPECT_EQ(strip->getLine(), lines);
        EXPECT_EQ(strip->getScrollView()->getInnerSize(), (Size{width, 100}));
        EXPECT_EQ(strip->getScrollView()->getContentOffset(), (Vec2{start, 0}));
        EXPECT_EQ(strip->getCellFromItem(strip->getItems()->objectAtIndex(2))->getPosition(), third);
        // The strip is moved off its start and must be brought back by the selection. That holds
        // for six cells too, though the last one spans 440 to 520 and the view shows 0 to 400.
        strip->getScrollView()->setContentOffset({start - 20, 0});
        strip->selectedItem(strip->getItems()->lastObject(), true, false);
        EXPECT_EQ(strip->getScrollView()->getContentOffset(), (Vec2{start, 0}));
    }
}

TEST_F(TableViewTest, ClicksSelect) {
    // The second argument decides whether the selection that follows new items is reported. The
    // first item is selected either way.
    table->setItems(items(3), true);
    EXPECT_EQ(log(), "sa ca ");
    Node* mark = table->getSelectedCell()->getContent()->getChildByTag(XLTableViewCell::selectedTag);
    EXPECT_TRUE(mark->isVisible());
    tapItem(1);
    // The old cell is left before the new one is selected, and the click comes last.
    EXPECT_EQ(log(), "ua sb cb ");
    EXPECT_FALSE(mark->isVisible());
    tapItem(1);
    // A tap on the selected cell has a call of its own and leaves the selection alone, until
    // reselectOnClick turns it into the full round.
    EXPECT_EQ(log(), "Sb ");
    table->reselectOnClick = true;
    tapItem(1);
    EXPECT_EQ(log(), "ub sb cb ");
    panel->refused = "c";
    tapItem(2);
    EXPECT_EQ(log(), "xc ");
    EXPECT_EQ(selected(), "b");
    // With both flags false the selection changes without a word to the panel.
    table->selectedItem(table->getItems()->objectAtIndex(0), false, false);
    EXPECT_EQ(log(), "");
    EXPECT_EQ(selected(), "a");
}

TEST_F(TableViewTest, SelectionOutlivesNewItems) {
    Array* all = items(4);
    table->setItems(all, true);
    table->selectedItem(all->objectAtIndex(2), false, false);
    log();

    // The same objects in another order: "c" moves from place 2 to place 0 and stays selected,
    // since the table looks for the object first.
    Array* turned = Array::createWith(all->objectAtIndex(2), all->objectAtIndex(0));
    table->setItems(turned, true);
    EXPECT_EQ(log(), "sc cc ");
    EXPECT_EQ(table->getSelectedCell()->getIndex().index, 0u);
    table->selectedItem(turned->objectAtIndex(1), false, false);

    // The same names in new objects: what has come to the old place, or else the first.
    table->setItems(items(3), false);
    // "a" was selected at place 1. Its object is not in the new array, so what now stands at place
    // 1 is taken. One item later has no place 1, and the first is selected.
    EXPECT_EQ(selected(), "b");
    table->setItems(items(1), false);
    EXPECT_EQ(selected(), "a");

    table->setItems(nullptr, true);
    EXPECT_EQ(selected(), "-");
    EXPECT_TRUE(table->getLabelEmpty()->isVisible());
    table->setDefaultSelected(false);
    table->setItems(items(2), true);
    EXPECT_EQ(selected(), "-");
    EXPECT_FALSE(table->getLabelEmpty()->isVisible());
    // Covers everything since the last look at the log: silent selections, silent refills, an
    // empty list and a list without a default.
    EXPECT_EQ(log(), "");

    // A first cell that the panel refuses is reported once.
    auto* other = XLTableView::createIn(container(300, 200), panel);
    panel->refused = "a";
    other->setItems(items(2), true);
    // The refusal does not make the table go on to try "b".
    EXPECT_EQ(log(), "xa ");
}

TEST_F(TableViewTest, SelectedItemIsScrolledToTheMiddle) {
    panel->rowSize = {300, 50};
    table->setPadding(0);
    table->setItems(items(20), false);
    struct {
        int item;
        float offset;
    } cases[] = {{0, -800}, {1, -800}, {10, -375}, {19, 0}};
    // Twenty rows of 50 make 1000 in a view of 200, so the offset runs from -800 at the top to 0
    // at the bottom. Item 10 has its middle at 1000 - 525 = 475, and 100 - 475 = -375 centres it.
    // Item 1 would need -825 and is held at -800.
    for (const auto& [item, offset] : cases) {
        table->selectedItem(table->getItems()->objectAtIndex(item), false, false);
        EXPECT_EQ(table->getScrollView()->getContentOffset(), (Vec2{0, offset})) << item;
        EXPECT_TRUE(table->getSelectedCell()->isInView());
        step();
        // Right after the jump a white row has to be drawn in the middle of the view, with no
        // empty place.
        EXPECT_EQ(pixel({150, 100}), Color4B());
    }
    // Scrolls to the first item but leaves "t" selected, which is then out of view.
    table->doSelectedRange(table->getItems()->objectAtIndex(0));
    EXPECT_EQ(selected(), "t");
    EXPECT_FALSE(table->getSelectedCell()->isInView());
}

// What is done from inside a click: fill the list anew, take it down, or let the panel die.
TEST_F(TableViewTest, PanelMayChangeEverythingInItsCalls) {
    table->setItems(items(3), false);
    // The list is filled anew between 'u' and 's', while the click on "c" is still under way. The
    // click is carried through with the cell it began with, though the new items have no "c".
    panel->then = [this](char call, XLTableViewCell*) {
        if (call == 'u') table->setItems(items(2), false);
    };
    tapItem(2);
    EXPECT_EQ(log(), "ua sc cc ");
    EXPECT_EQ(table->getItems()->count(), 2);

    const WeakPtr<XLTableView> gone = table.get();
    panel->then = [this](char call, XLTableViewCell*) {
        if (call != 's') return;
        // The member is emptied first, and the temporary holds the table until the removal is
        // done. The table must then outlast its own click and be gone after the next frame.
        std::exchange(table, nullptr)->removeFromParent();
        panel.reset();
    };
    tapItem(1);
    step();
    EXPECT_FALSE(gone);

    panel = RefPtr<ListPanel>::adopt(new ListPanel);
    table = XLTableView::createIn(container(300, 200), panel);
    table->setItems(items(3), false);
    // The table stays when its panel has been let go, and a tap still moves the selection.
    panel.reset();
    tapItem(1);
    EXPECT_EQ(selected(), "b");
}

TEST_F(TableViewTest, MeasuredCellDies) {
    std::vector<WeakPtr<XLTableViewCell>> cells;
    panel->then = [&](char call, XLTableViewCell* cell) {
        if (call != '!') return;
        cells.push_back(cell);
        // An endless action and a scheduled update are the sort of thing that could keep a
        // discarded cell alive.
        cell->runAction(RepeatForever::create(RotateBy::create(1, 90)));
        cell->getContent()->schedule(&Node::update);
    };
    table->setItems(items(2), false);
    step();
    // Two items take three set-ups, because the first cell is built just to learn the size.
    ASSERT_EQ(cells.size(), 3u);
    EXPECT_FALSE(cells[0]);
    EXPECT_TRUE(cells[1] && cells[2]);
}

TEST_F(TableViewTest, LayoutWithoutTheContainerHasAnUnseenList) {
    table = XLTableView::createIn(nullptr, panel);
    table->setItems(items(2), true);
    EXPECT_EQ(selected(), "-");
}

// ---------------------------------------------------------------- the scroll view

TEST_F(TableViewTest, FingerTapsOrDrags) {
    panel->rowSize = {300, 50};
    table->setPadding(0);
    struct {
        int rows;
        float way;
        std::string heard;
        bool moves;
    } cases[] = {{3, 14, "ua sb cb ", false}, {3, 15, "", false}, {20, 14, "ua sb cb ", true}, {20, 15, "", true}};
    // Up to 14 points a touch is still a tap, and from 15 on it is a drag. The long list follows
    // the finger even at 14, and the tap counts all the same. Three rows of 50 fit into 200, so
    // that list stays put, yet 15 points spoil the tap there too.
    for (const auto& [rows, way, heard, moves] : cases) {
        // Clears the selection of the last round. Otherwise the table would select place 1 again,
        // and the tap would be heard as "Sb".
        table->setItems(nullptr, false);
        table->setItems(items(rows), false);
        const float offset = table->getScrollView()->getContentOffset().y;
        const Vec2 start = table->getCellFromItem(table->getItems()->objectAtIndex(1))->convertToWorldSpace({150, 25});
        press(start);
        drag(start + Vec2{0, way});
        EXPECT_EQ(table->getScrollView()->getContentOffset().y, offset + (moves ? way : 0));
        lift(start + Vec2{0, way});
        EXPECT_EQ(log(), heard) << rows << " rows, " << way;
    }
}

}  // namespace
