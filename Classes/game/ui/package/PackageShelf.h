#pragma once

#include "game/ui/common/item/PackageTab.h"

#include <string>
#include <vector>

// What the package lists: a tab, a category, and a row of the list on the left. The equipment definition says which there are.
struct PackageShelf {
    // The tags of their buttons.
    enum Category : int { Equipment = 10, Gems, Goods, Talents };

    int tab = PackageTab::Bag, category = Equipment, row = 0;
    bool operator==(const PackageShelf&) const = default;

    // Whether the tab has a button for this category.
    bool offers(int other) const;
    // Of all rows of this tab and category.
    std::vector<std::string> rowNames() const;
    // The part of equipment, the type of gem, or the type of talent less one.
    int filterValue() const;
};
