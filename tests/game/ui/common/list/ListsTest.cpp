/*
 * Checks what stays selected when a table is filled anew, and which card stays when several slide
 * into the same zone. The refill tests choose the second row, replace the list by one made of new
 * objects, and compare the selection with what the delegate was told. One kind of refill moves on
 * to another row when the chosen record is gone, the other then selects nothing. The card tests
 * call the slide functions again before earlier slides are over.
 */
#include "game/model/view/XPItem.h"
#include "game/ui/common/list/DetailCard.h"
#include "game/ui/common/list/Refill.h"
#include "tests/game/GameFixture.h"

namespace {

// Gems by one letter each; every list of them has new view models.
struct RefillTest : GameTest, XLTableViewDelegate {
    Array* gems(std::string_view letters) {
        Array* models = Array::create();
        for (char letter : letters) {
            // A letter keeps its record across lists while its view model is new each time, so a
            // selection can be found again only through the record. The reference matters: the
            // record made below is stored in the map through it.
            RefPtr<XCPInlayItem>& record = records[letter];
            if (!record) record = XCPInlayItem::create();
            record->setUid({letter});
            models->addObject(XPInlayItem::create(record));
        }
        return models;
    }
    static std::string letterOf(Ref* item) {
        auto* gem = as<XPItem>(item);
        return gem ? gem->getPItem()->getUid() : "";
    }

    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override {
        cell->setContentSize({50, 50});
        // "x" stands for a row that refuses selection.
        cell->setCanSelected(letterOf(cell->getItem()) != "x");
    }
    // Repeated and refused clicks leave words of their own in the log, so an unwanted one makes
    // the comparison fail.
    void tableViewCellClicked(XLTableView*, XLTableViewCell* cell) override { heard += letterOf(cell->getItem()); }
    void tableViewCellSelectedClicked(XLTableView*, XLTableViewCell*) override { heard += "(again)"; }
    void tableViewCellCannotSelectedClicked(XLTableView*, XLTableViewCell*) override { heard += "(refused)"; }

    std::map<char, RefPtr<XCPInlayItem>> records;
    std::string heard;
};

TEST_F(RefillTest, TheSelectionFollowsItsRecordAndIsReportedOnce) {
    // Every case starts from "abc" with b chosen. If b is still there, it stays selected wherever
    // it moved. If it is gone, the row now in its place follows: c in "ac", the last row a in "a",
    // and a in "ax" because x refuses. A table that selects nothing by itself ends with no
    // selection.
    const struct {
        const char *next, *selected;
        bool selectsByItself = true;
    } cases[] = {
        {"abc", "b"}, {"cdab", "b"}, {"ac", "c"}, {"a", "a"}, {"ax", "a"}, {"", ""}, {"cab", "b", false}, {"ac", "", false},
    };
    for (const auto& each : cases) {
        XLTableView* table = XLTableView::createIn(world->getCurToolbar(), this);
        table->setDefaultSelected(each.selectsByItself);
        // Neither this first filling nor the choice of b is reported, so the log below holds only
        // what the second refill says, and that exactly once.
        refillKeepingRecord(table, gems("abc"), false);
        EXPECT_EQ(letterOf(table->getSelectedItem()), each.selectsByItself ? "a" : "");
        table->selectedItem(table->getItems()->objectAtIndex(1), false, false);

        refillKeepingRecord(table, gems(each.next));
        EXPECT_EQ(letterOf(table->getSelectedItem()), each.selected) << each.next;
        EXPECT_EQ(std::exchange(heard, ""), each.selected) << each.next;
        EXPECT_EQ(table->getDefaultSelected(), each.selectsByItself);
    }
}

TEST_F(RefillTest, RowsOfAnAnswerAreFoundByTheirIdAndNoOtherTakesTheirPlace) {
    const auto rows = [](const char* key, std::string_view ids) {
        Array* list = Array::create();
        for (char id : ids) {
            XCAsObject* row = XCAsObject::create();
            row->setProperty(key, std::string{id}.c_str());
            list->addObject(row);
        }
        return list;
    };
    // Rows may carry their id under either key, and both have to work.
    for (const char* key : {"uid", "id"}) {
        XLTableView* table = XLTableView::createIn(world->getCurToolbar(), this);
        table->setItems(rows(key, "123"), false);
        table->selectedItem(table->getItems()->objectAtIndex(1), false, false);
        // The row 2 is found in the new list, so the selected object is the new one and not the
        // equal row of the old list.
        EXPECT_TRUE(refillKeepingOnlyRecord(table, rows(key, "321")));
        EXPECT_EQ(table->getSelectedItem(), table->getItems()->objectAtIndex(1));
        EXPECT_TRUE(refillKeepingOnlyRecord(table, rows(key, "2")));
        // With row 2 gone the function returns false and selects nothing, instead of moving on to
        // a neighbour. In no case does the delegate hear of it.
        EXPECT_FALSE(refillKeepingOnlyRecord(table, rows(key, "13")));
        EXPECT_EQ(table->getSelectedItem(), nullptr);
        EXPECT_EQ(heard, "");
    }
}

struct DetailCardTest : GameTest {
    static Node* box(Size size) {
        Node* node = XLNode::create();
        node->setContentSize(size);
        return node;
    }
};

TEST_F(DetailCardTest, OnlyTheLastCardStays) {
    const struct {
        // A card that slides in starts one card width, 200, to the side and ends at 0. A centred
        // one ends at 150, 50, the middle of the 300 by 100 zone, and with AtOnce it starts there
        // as well.
        void (*slide)(Node*, Node*, CardEntry);
        CardEntry entry;
        Vec2 start, end;
    } cases[] = {
        {slideCardIn, CardEntry::FromLeft, {-200, 0}, {0, 0}},
        {slideCardIn, CardEntry::FromRight, {200, 0}, {0, 0}},
        {slideCardToCentre, CardEntry::FromLeft, {-150, 50}, {150, 50}},
        {slideCardToCentre, CardEntry::AtOnce, {150, 50}, {150, 50}},
    };
    for (const auto& each : cases) {
        Node* zone = box({300, 100});
        world->getCurToolbar()->addChild(zone);
        for (int tap = 0; tap < 3; ++tap) {
            // A single step between the cards leaves the earlier slide unfinished when the next
            // one comes, yet the newest card has to begin at its own start.
            step();
            each.slide(zone, box({200, 100}), each.entry);
            EXPECT_EQ(shownCard(zone)->getPosition(), each.start);
        }
        const Node* last = shownCard(zone);
        // A null card changes nothing: the last one finishes its slide and remains the only child.
        each.slide(zone, nullptr, each.entry);
        step(10);
        ASSERT_EQ(zone->getChildren().size(), 1u);
        EXPECT_EQ(shownCard(zone), last);
        EXPECT_EQ(last->getPosition(), each.end);
    }
}

}  // namespace
