/*
 * Handles a player's profile numbers and the records he owns. Records of every class lie in one
 * list in the order they were added, and className tells them apart at each search. What the
 * searches give out are handles, so writing to one changes the player's own record.
 */
#include "practice/kit/Kit.h"

namespace practice {

static std::string nameForPlayers(const std::string& what) {
    static const std::map<std::string, std::string> names = {{"gold", "元宝"},    {"coin", "银币"},     {"crop", "粮草"},
                                                             {"token", "军令"},   {"exploits", "战功"}, {"prestige", "威望"},
                                                             {"soldier", "士兵"}, {"xuanBi", "玄币"}};
    const auto found = names.find(what);
    return found == names.end() ? "资源" : found->second;
}

Player::Player(const std::string& uid) : Record(object({{"uid", uid}})) {}

void Player::pay(const std::string& what, Number amount) {
    require(amount >= 0, "数量不对");
    require(number(what) >= amount, nameForPlayers(what) + "不足");
    // A payment of 0 writes nothing, so it neither creates the key nor marks the profile as
    // changed.
    if (amount) add(what, -amount);
    if (amount && what == "gold") _hidden.add("goldPaid", amount);
}

Record Player::item(const std::string& className, const std::string& uid) const {
    Record found = findItem(className, "uid", uid);
    require(bool(found), "对象不存在");
    return found;
}

Record Player::findItem(const std::string& className, const std::string& key, const Json::Value& value) const {
    for (const Record& each : *_items) {
        // Json::Value compares the kind too: 1 does not find "1". A null value finds the first
        // record that lacks the key.
        if (each.json()[key] == value && each.text("className") == className) return each;
    }
    return {};
}

std::vector<Record> Player::items(const std::string& className) const {
    std::vector<Record> found;
    std::ranges::copy_if(*_items, std::back_inserter(found),
                         [&](const Record& each) { return each.text("className") == className; });
    return found;
}

Record Player::addItem(const std::string& className, Json::Value fields) {
    const Record added(std::move(fields));
    added["className"] = className;
    if (!added.has("uid")) added["uid"] = newUid(className);
    const std::string itemUid = added.uid();
    // The search runs over all classes, and before push_back, or the record would find itself.
    if (std::ranges::find(*_items, itemUid, &Record::uid) != _items->end()) report(uid() + " has two records " + itemUid);
    _items->push_back(added);
    return added;
}

// Records are equal only as handles of the same object, not by content. The copy keeps the handle
// steady if `item` refers to an element of this very list, which erasing shifts.
void Player::removeItem(const Record& item) { std::erase(*_items, Record(item)); }

}  // namespace practice
