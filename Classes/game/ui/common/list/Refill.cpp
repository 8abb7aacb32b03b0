/*
 * Refills a list and finds its selected record again among the new items. Everything rests on
 * isSame, which lets view models compare themselves and compares rows of an answer by the text of
 * their id. The refills switch the list's own selection off while the items change, then select by
 * record. keepPlace wraps those that must not scroll.
 */
#include "game/ui/common/list/Refill.h"

#include "game/model/view/XModelInterface.h"
#include "service/object/XCAsObject.h"
#include "xlib/util/XLRead.h"

// The first key present decides: a row with "uid" 7 and "id" 3 is known by "7". What is no
// XCAsObject has an empty id.
static std::string idOf(const Ref* row) {
    const auto* object = dynamic_cast<const XCAsObject*>(row);
    for (const char* key : {"uid", "玩家uid", "id", "goods", "seedId"}) {
        if (Ref* id = object ? object->getProperty(key) : nullptr) return asText(id);
    }
    return "";
}

static bool isSame(const Ref* one, const Ref* other) {
    if (one == other) return true;
    if (const auto* model = dynamic_cast<const XModelInterface*>(one)) return model->isEqual(other);
    const std::string id = idOf(one);
    // Rows without an id are the same only as the same object, since two empty texts must not
    // match.
    return !id.empty() && id == idOf(other);
}

Ref* findSameRecord(const Array* items, const Ref* item) {
    if (!items || !item) return nullptr;
    const auto found = std::ranges::find_if(*items, [item](const Ref* each) { return isSame(each, item); });
    return found == items->end() ? nullptr : *found;
}

// The order does not count. If either list is null the answer is no, even when both are.
bool haveSameRecords(const Array* some, const Array* others) {
    return some && others && some->count() == others->count() &&
           std::ranges::all_of(*some, [others](const Ref* item) { return findSameRecord(others, item); });
}

template <class Table>
static void setItemsWithoutSelection(Table* table, const Array* items) {
    const bool selectsByItself = table->getDefaultSelected();
    table->setDefaultSelected(false);
    table->setItems(items, false);
    table->setDefaultSelected(selectsByItself);
}

template <class Table>
static void refill(RefPtr<Table> table, const Array* items, bool notify) {
    // Held, because the list may let go of its old items during the refill while this one is still
    // needed for the comparison.
    const RefPtr<Ref> selected = table->getSelectedItem();
    const int place = selected ? table->getItems()->indexOfObject(selected) : Array::invalidIndex;
    const bool selectsByItself = table->getDefaultSelected();
    setItemsWithoutSelection(table.get(), items);

    const RefPtr<Array> now = table->getItems();
    std::vector<Ref*> choices{findSameRecord(now, selected)};
    // If the record stood at index 2 and is gone, the new item at index 2 is tried, then the one
    // at index 0.
    if (selectsByItself) choices.insert(choices.end(), {now->objectAtIndex(place), now->objectAtIndex(0)});
    for (Ref* choice : choices) {
        if (choice) table->doSelectedItem(choice, notify, false, true);
        // The delegate may have given the list other items meanwhile.
        if (table->getSelectedCell() || table->getItems() != now) return;
    }
}

void refillKeepingRecord(XLTableView* table, const Array* items, bool notify) { refill<XLTableView>(table, items, notify); }

void refillKeepingRecord(XLTableHorizontalView* table, const Array* items, bool notify) {
    refill<XLTableHorizontalView>(table, items, notify);
}

// Afterwards the list is as far scrolled as before.
static void keepPlace(XLScrollView* view, auto refill) {
    const Vec2 before = view->getContentOffset();
    // Measured from the minimum, which moves with the length of the content. With a minimum of
    // -300 and an offset of -250 this is 50; if the minimum becomes -500, the offset becomes -450.
    // If it becomes -20, 30 would pass a maximum of 0 and is cut to 0.
    const float fromTop = before.y - view->getMinOffset().y;
    refill();
    const Vec2 low = view->getMinOffset(), high = view->getMaxOffset();
    if (view->canScroll()) view->setContentOffset({std::max(before.x, low.x), std::min(low.y + fromTop, high.y)});
}

template <class Table>
static bool refillOnlyRecord(Table* table, const Array* items) {
    const RefPtr<Ref> selected = table->getSelectedItem();
    keepPlace(table->getScrollView(), [&] {
        setItemsWithoutSelection(table, items);
        table->doSelectedItem(findSameRecord(table->getItems(), selected), false, false, true);
    });
    return table->getSelectedCell();
}

void refillInPlace(XLTableView* table, const Array* items) {
    keepPlace(table->getScrollView(), [&] { table->setItems(items, false); });
}

bool refillKeepingOnlyRecord(XLTableView* table, const Array* items) { return refillOnlyRecord(table, items); }

bool refillKeepingOnlyRecord(XLTableHorizontalView* table, const Array* items) { return refillOnlyRecord(table, items); }
