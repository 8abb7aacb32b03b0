#include "game/ui/common/list/Refill.h"

#include "game/model/view/XModelInterface.h"

Ref* findSameRecord(const Array* items, const Ref* item) {
    if (!items || !item) return nullptr;
    for (Ref* each : *items) {
        const auto* model = as<XModelInterface>(each);
        if (model ? model->isEqual(item) : each == item) return each;
    }
    return nullptr;
}

template <class Table>
static void refill(RefPtr<Table> table, const Array* items, bool notify) {
    const RefPtr<Ref> selected = table->getSelectedItem();
    const int place = selected ? table->getItems()->indexOfObject(selected) : Array::invalidIndex;
    const bool selectsByItself = table->getDefaultSelected();
    table->setDefaultSelected(false);
    table->setItems(items, false);
    table->setDefaultSelected(selectsByItself);

    const RefPtr<Array> now = table->getItems();
    std::vector<Ref*> choices{findSameRecord(now, selected)};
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
