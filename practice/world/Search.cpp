// Whom the player finds to attack: lords of a country, and his enemies.
#include "practice/rivals/Rivals.h"
#include "practice/world/Lords.h"

#include <algorithm>

namespace practice {

// The page size serves both the search and the list of enemies.
static constexpr Number pageSize = 6, mostEnemies = 30;

// First those whose level is nearest to his; each search in the same country goes on where the last has ended.
ON_ACTION(SearchPVPTargetAction, "countryId:int") {
    const Number country = call.number("countryId");
    std::vector<Player*> found = rivals();
    // Leaves out lords of other countries, those under protection and the player's own captives.
    std::erase_if(found, [&](const Player* lord) {
        return lord->number("country") != country || isProtected(*lord) || lord->text("lordUid") == player.uid();
    });
    // For a player of level 20, the levels 25, 18 and 21 come out as 21, 18, 25. The sort must be
    // stable: lords equally near keep the order of rivals(), so that a stored position means the
    // same from one search to the next.
    std::ranges::stable_sort(found, {},
                             [&](const Player* lord) { return std::abs(lord->number("level") - player.number("level")); });

    const std::string seenKey = "lordsSeenIn" + std::to_string(country);
    // With nobody found the count is 0, so the loop does not run and the remainder is never taken
    // by zero.
    const Number seen = player.hidden().number(seenKey), count = std::min(pageSize, std::ssize(found));
    call.answer["targets"] = list();
    // Wraps around the end: with 8 found and 6 seen, the search shows 6, 7, 0, 1, 2, 3. A short
    // list shows nobody twice, as the count is at most its size.
    for (Number i = 0; i < count; ++i) call.answer["targets"].append(describeLord(*found[(seen + i) % found.size()]));
    // Kept per country and never wound back here; the remainder above brings it into range, even
    // when the list has changed its length.
    player.hidden().add(seenKey, count);
}

// ---------------------------------------------------------------- enemies

static Json::Value& enemiesOf(Player& player) { return player.hidden()["enemies"]; }

static bool isEnemy(Player& player, const std::string& uid) {
    const Json::Value& enemies = enemiesOf(player);
    return std::find(enemies.begin(), enemies.end(), uid) != enemies.end();
}

// Keeps the order of the others, and changes nothing when the uid is not on the list.
static void removeEnemy(Player& player, const std::string& uid) {
    Json::Value others = list();
    for (const Json::Value& enemy : enemiesOf(player)) {
        if (enemy != uid) others.append(enemy);
    }
    // Only after the loop, which still walks over the old list.
    enemiesOf(player) = others;
}

void addEnemy(Player& player, const std::string& uid) {
    // Removed first, so that an enemy who returns moves to the top instead of standing there
    // twice.
    removeEnemy(player, uid);
    enemiesOf(player).insert(0, uid);
    // The newest stand first, so cutting the end drops the oldest.
    if (enemiesOf(player).size() > mostEnemies) enemiesOf(player).resize(mostEnemies);
}

static Json::Value pageOfEnemies(Player& player, Number wanted) {
    const Json::Value& enemies = enemiesOf(player);
    // Rounded up: 13 enemies make (13 + 5) / 6 = 3 pages. An empty list counts as one page, which
    // keeps the bounds of the clamp below in order.
    const Number count = enemies.size(), pages = std::max<Number>(1, (count + pageSize - 1) / pageSize);
    // Pages are asked for from 0 but shown from 1, and a number out of range gives the nearest
    // page.
    const Number page = std::clamp<Number>(wanted, 0, pages - 1);
    Json::Value targets = list();
    for (Number i = page * pageSize; i < std::min(count, (page + 1) * pageSize); ++i) {
        const Player& enemy = playerOf(enemies[static_cast<int>(i)].asString());
        targets.append(describeLord(enemy))["m_countryID"] = enemy.number("country");
    }
    return object(
        {{"targets", targets}, {"当前页数", page + 1}, {"总页数", pages}, {"left", page > 0}, {"right", page + 1 < pages}});
}

// The sign of "addBad" chooses: above zero adds the lord, below zero removes him, and zero answers
// a page.
ON_ACTION(SearchPVPBadTargetAction, "countryId:int pageNum:int addBad:int uid:text") {
    const std::string uid = call.text("uid");
    if (call.number("addBad") > 0) {
        require(playerOf(uid).uid() != player.uid(), "不能把自己加为仇人");
        require(!isEnemy(player, uid), "对方已经在仇人列表中");
        // Adding by hand is refused when the list is full, whereas an attack calls addEnemy()
        // directly and pushes the oldest out.
        require(enemiesOf(player).size() < mostEnemies, "仇人列表已满");
        addEnemy(player, uid);
    } else if (call.number("addBad") < 0) {
        removeEnemy(player, uid);
    } else {
        call.answer = pageOfEnemies(player, call.number("pageNum"));
    }
}

// Each attack of the day costs more than the last, and one on a protected enemy twice as much. Whoever has paid and not fought
// yet may have missed the answer, and pays nothing more.
ON_ACTION(SearchPVPBadGoldAction, "uid:text isBeat:bool") {
    const Player& enemy = playerOf(call.text("uid"));
    require(isEnemy(player, enemy.uid()), "对方不在仇人列表中");
    const bool isPaid = player.hidden().json()["paidEnemies"][enemy.uid()].asBool();
    // With a base of 10, the third attack of the day costs 10 * 3 = 30, and 60 on a protected
    // enemy.
    const Number price = definedNumber("battleDefinition.searchPVPBadLimitGold") * (1 + player.number("searchPVPBadBeatTimes")) *
                         (isProtected(enemy) ? 2 : 1);
    // Answered before "isBeat" is looked at, so the price can be asked without paying.
    call.answer = object({{"需要消耗的元宝数", isPaid ? 0 : price},
                          {"自己是否在保护时间内", isProtected(player)},
                          {"对方是否在保护时间内", isProtected(enemy)}});
    if (!call.flag("isBeat")) return;
    // Before the payment, so that no gold goes for a lord who cannot be attacked.
    requireAttackable(player, enemy);
    if (isPaid) return;
    player.pay("gold", price);
    player.add("searchPVPBadBeatTimes", 1);
    // The mark stays until an attack on this enemy uses it up in passProtection().
    player.hidden()["paidEnemies"][enemy.uid()] = true;
}

// Only the price starts afresh; attacks already paid for stay paid.
ON_NEW_DAY { player["searchPVPBadBeatTimes"] = 0; }

}  // namespace practice
