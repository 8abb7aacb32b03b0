/*
 * Keeps unseen shelves, goods and activities in the settings, each list as text with '@' between
 * entries. Reading goes through entriesOf, which gives nothing while the lists belong to another
 * player. The storing methods first call takeOver, which clears such lists and notes the new
 * owner. The forgetting ones hand removeEntries a predicate, and it writes back what remains.
 */
#include "game/ui/common/goods/RedDots.h"

#include "engine/engine.h"
#include "game/model/user/XUserProfileManager.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

static constexpr const char *shelvesKey = XGameConfig::SHOP_KEY_REDBUTTON, *goodsKey = XGameConfig::SHOP_KEY_REDGOOD,
                            *activitiesKey = XGameConfig::SHOP_KEY_ACTIVITY, *playerKey = "shop_redplayer";

static std::string playerUid() {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    return profile ? profile->getUid() : "";
}

// What is stored without a name is his.
static bool areHis() { return Settings::get().getText(playerKey, playerUid()) == playerUid(); }

// Has to run before a new list is written, since after a change of player it removes all three.
static void takeOver() {
    if (!areHis()) {
        for (const char* key : {shelvesKey, goodsKey, activitiesKey}) Settings::get().remove(key);
    }
    Settings::get().setText(playerKey, playerUid());
}

static std::vector<std::string> entriesOf(const char* key) {
    if (!areHis()) return {};
    std::vector<std::string> entries = XLStringUtil::split(Settings::get().getText(key), '@');
    // removeEntries leaves a '@' at the end, as in "5_1@", and an empty piece behind it must not
    // count as an entry.
    std::erase(entries, "");
    return entries;
}

template <class Predicate>
static void removeEntries(const char* key, Predicate isSeen) {
    std::string kept;
    bool hasChanged = false;
    for (const std::string& entry : entriesOf(key)) {
        if (isSeen(entry)) hasChanged = true;
        else kept += entry + "@";
    }
    if (hasChanged) Settings::get().setText(key, kept);
}

static std::optional<Shelf> shelfOf(const std::string& entry) {
    if (entry.find('_') == std::string::npos) return std::nullopt;
    return Shelf{intAt(entry, '_', 0), intAt(entry, '_', 1)};
}

void RedDots::store(const std::string& shelves, const std::string& goods) {
    if (shelves.empty()) return;
    takeOver();
    Settings::get().setText(shelvesKey, shelves);
    Settings::get().setText(goodsKey, goods);
}

bool RedDots::isAnyLeft() { return !entriesOf(shelvesKey).empty(); }

std::vector<Shelf> RedDots::shelves() {
    std::vector<Shelf> shelves;
    for (const std::string& entry : entriesOf(shelvesKey)) {
        if (const auto shelf = shelfOf(entry)) shelves.push_back(*shelf);
    }
    return shelves;
}

bool RedDots::marksGoods(const std::string& id) {
    // With the '|' in the match, "Hero-8" does not find "Hero-80|3_0".
    return std::ranges::any_of(entriesOf(goodsKey), [&](const std::string& entry) { return entry.starts_with(id + "|"); });
}

std::optional<Shelf> RedDots::forgetGoods(const std::string& id) {
    std::optional<Shelf> shelf;
    removeEntries(goodsKey, [&](const std::string& entry) {
        if (!entry.starts_with(id + "|")) return false;
        // "Hero-8|3_0" gives "3_0" and so the shelf {3, 0}. If several entries have this id, all
        // go and the last one's shelf is returned.
        shelf = shelfOf(textAt(entry, '|', 1));
        return true;
    });
    return shelf;
}

void RedDots::forgetShelfOnce(Shelf shelf) {
    bool isFound = false;
    // The first match is removed and sets isFound, so later ones stay: {3, 0} turns "3_0@3_0@5_1"
    // into "3_0@5_1@". The comparison comes first, or other shelves would set isFound too.
    removeEntries(shelvesKey, [&](const std::string& entry) { return shelfOf(entry) == shelf && !std::exchange(isFound, true); });
}

void RedDots::storeActivities(const std::string& names) {
    if (names.empty()) return;
    takeOver();
    Settings::get().setText(activitiesKey, names);
}

bool RedDots::marksActivity(const std::string& name) { return std::ranges::count(entriesOf(activitiesKey), name) > 0; }

void RedDots::forgetActivity(const std::string& name) {
    removeEntries(activitiesKey, [&](const std::string& entry) { return entry == name; });
}
