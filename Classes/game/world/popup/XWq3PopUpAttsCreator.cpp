/*
 * Tells the player what his profile has gained or lost since this object was made. init records
 * the resources, the items and their numbers; getChanges compares the same profile with that
 * record and writes a line for each difference, resources first. The record is not renewed, so a
 * second call reports the same changes again together with later ones.
 */
#include "game/world/popup/XWq3PopUpAttsCreator.h"

#include "game/model/item/XCIItem.h"
#include "game/model/item/XCPItem.h"
#include "game/model/user/XUserProfileManager.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

struct XWq3PopUpAtt {
    const char* format;
    const char* key;
};
// _values is filled in this order and read by the same index, so both loops depend on it.
static constexpr XWq3PopUpAtt resources[] = {
    {"元宝%s", "gold"},
    {"玄币%s", "xuanBi"},
    {"银币%s", "coin"},
    {"粮草%s", "crop"},
    {"民心%s", "popular"},
    {"人口%s", "people"},
    {"赋税%s", "taxes"},
    {"水利%s", "waterCon"},
    {"冶炼%s", "smelt"},
    {"商业%s", "business"},
    {"紫水晶%s", "purpleCrystalNum"},
    {"橙水晶%s", "orangeCrystalNum"},
    {"威望%s", "prestige"},
    {"军令%s", "token"},
    {"战功%s", "exploits"},
};
static constexpr const char* newItemFormat = "获得“%s”";
static constexpr const char* itemCollections[] = {"pItems", "pInlayItems", "pBoxs", "pEquips"};

static Array* itemsOf(const XCUserProfile* profile, const char* collectionName) {
    auto* collection = as<XCItemsCollection>(profile->getProperty(collectionName));
    // An empty array in place of a missing collection spares the callers a check.
    return collection ? collection->getSource() : Array::create();
}

// 0 also when either is no such number.
template <class T>
static double difference(Ref* now, Ref* before) {
    // Both must be boxes of the same type T. The subtraction is done in double, so large whole
    // numbers cannot overflow.
    auto *after = as<NumberBox<T>>(now), *old = as<NumberBox<T>>(before);
    return after && old ? static_cast<double>(after->getValue()) - old->getValue() : 0;
}

// With its sign; empty when there is none.
static std::string changeOf(Ref* now, Ref* before) {
    // Whole numbers are tried first: 50 to 80 gives "+30". Boxes of floats yield 0 here and go on
    // to the next line, where 1.5 to 1.25 gives "-0.25".
    if (double pieces = difference<int>(now, before)) return XLStringUtil::format("%+.0f", pieces);
    if (double amount = difference<float>(now, before)) return XLStringUtil::format("%+.2f", amount);
    return {};
}

static std::string line(const char* format, const std::string& value) {
    // Replaces the text "%s" instead of formatting, so a percent sign in the value stays as it is.
    return XLStringUtil::replace(XLLocal::localized(format), "%s", value) + std::string("\n");
}

static int numberOf(const XCPItem* item) { return item ? item->getNumber() : 0; }

bool XWq3PopUpAttsCreator::init() {
    // A list of its own: items that the profile gains later are absent from it and so count as
    // new.
    _items = Array::create();
    _profile = XUserProfileManager::sharedManager()->getUserProfile();
    // Without a profile the object is still made, but getChanges finds nothing.
    if (!_profile) return true;
    for (const auto& resource : resources) _values.emplace_back(_profile->getProperty(resource.key));
    for (const char* collection : itemCollections) _items->addObjectsFromArray(itemsOf(_profile, collection));
    // Copied in the order of _items, because the item objects belong to the profile too and their
    // numbers may change.
    for (Ref* each : *_items) _numbers.push_back(numberOf(as<XCPItem>(each)));
    return true;
}

XWq3PopUpLabel* XWq3PopUpAttsCreator::createPopUpLabel() {
    const std::string changes = getChanges();
    // Null when nothing has changed, so the caller has to check.
    return changes.empty() ? nullptr : XWq3PopUpLabel::create(changes);
}

std::string XWq3PopUpAttsCreator::getChanges() const {
    // After another login there is nothing to compare.
    if (!_profile || _profile != XUserProfileManager::sharedManager()->getUserProfile()) return {};
    std::string changes;
    for (size_t i = 0; i < _values.size(); ++i) {
        const std::string change = changeOf(_profile->getProperty(resources[i].key), _values[i]);
        if (!change.empty()) changes += line(resources[i].format, change);
    }
    for (const char* collection : itemCollections) {
        for (Ref* each : *itemsOf(_profile, collection)) {
            auto* item = as<XCPItem>(each);
            const int index = _items->indexOfObject(item);
            // The index is tested first, since a new item has no number to compare. From 3 to 5
            // pieces gives a line, from 3 to 2 none; the line names the item but not how many
            // came.
            const bool hasMore = index == Array::invalidIndex || numberOf(item) > _numbers[index];
            auto* spec = item && hasMore ? as<XCIItem>(item->getItemSpec()) : nullptr;
            // Escaped, so that characters in a name are not read as rich text.
            if (spec) changes += line(newItemFormat, XLCoreTextParser::escape(spec->getName()));
        }
    }
    // Drops the line break after the last line.
    if (!changes.empty()) changes.pop_back();
    return changes;
}
