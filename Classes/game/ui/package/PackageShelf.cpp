/*
 * Turns two settings of the equipment definition into the categories and rows of a shelf, and a
 * chosen row back into the value that the lists filter by. The settings are read anew at each
 * call, so a shelf holds nothing but its three numbers.
 */
#include "game/ui/package/PackageShelf.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

namespace {

using Words = std::vector<std::string>;

// Both settings are entries between "&", each of two lists: "0+1@0+3+6".
Words listOf(const std::string& setting, int entry, int list) {
    // For the entry "0+1@0+3+6", list 0 is {"0", "1"}, the categories of a tab, and list 1 is
    // {"0", "3", "6"}, its positions.
    const std::string text = textAt(textAt(setting, '&', entry), '@', list);
    return text.empty() ? Words() : XLStringUtil::split(text, '+');
}

const XCGEquipDefinition* rules() { return XGlobalDefinition::sharedInstance()->getEquipDefinition(); }
Words categoriesOf(int tab) { return listOf(rules()->getPackageShowType(), tab, 0); }
Words positionsOf(int tab) { return listOf(rules()->getPackageShowType(), tab, 1); }
Words namesOf(int category) { return listOf(rules()->getPackageType(), category - PackageShelf::Equipment, 1); }

bool meansAll(const Words& list) { return list == Words{"all"}; }

// Of the names that are shown, in their own order. A position that is listed twice shows twice.
std::vector<int> shownPositions(const Words& names, const Words& wanted) {
    std::vector<int> positions;
    for (int i = 0; i < std::ssize(names); ++i) {
        const auto isThis = [i](const std::string& entry) { return XLStringUtil::str2int(entry) == i; };
        // The count says how often i goes in. Wanted "6+0" gives 0, 6, as the names set the order;
        // "0+0" gives 0, 0.
        positions.insert(positions.end(), meansAll(wanted) ? names[i] != "无" : std::ranges::count_if(wanted, isThis), i);
    }
    return positions;
}

}  // namespace

bool PackageShelf::offers(int other) const {
    const Words categories = categoriesOf(tab);
    // The setting counts categories from 0 and the tags from Equipment: Goods, tag 12, is looked
    // up as "2".
    return meansAll(categories) || std::ranges::count(categories, std::to_string(other - Equipment)) > 0;
}

std::vector<std::string> PackageShelf::rowNames() const {
    const Words names = namesOf(category);
    Words shown;
    for (const int position : shownPositions(names, positionsOf(tab))) shown.push_back(names[position]);
    return shown;
}

int PackageShelf::filterValue() const {
    const Words wanted = positionsOf(tab);
    if (meansAll(wanted)) return row;  // also behind a name that is left out
    const std::vector<int> positions = shownPositions(namesOf(category), wanted);
    // With the positions 0, 3, 6, row 1 gives 3. A row behind the end gives 0.
    return row < std::ssize(positions) ? positions[row] : 0;
}
