/*
 * Raises a player's title step by step and draws from it his salary, battle bonuses and room for
 * captives. The title's id is the only source: its number is the rank, and applyTitle derives the
 * other fields from it, at the start and after each rise. A rise also hands out the new title's
 * hero and things once. The daily salary is paid from the field that applyTitle has set, and a
 * flag cleared on the new day limits it to one payment.
 */
#include "practice/building/Buildings.h"
#include "practice/equipment/Equipment.h"
#include "practice/gem/Gems.h"
#include "practice/hero/Heroes.h"
#include "practice/kit/Kit.h"

namespace practice {

// In the order of a title's "userItems" and "heroId".
static constexpr const char* resources[] = {"crop", "token", "exploits", "gold"};
// The order matches the entries of "heroId"; each name is the key of a country's number in the
// definition.
static constexpr const char* countries[] = {"countryWei", "countryShu", "countryWu"};

// 0 without a title.
static Number rankOf(const Player& player) {
    const std::string id = player.text("titleId");
    // "Title-3" gives 3. Without a title `find` gives npos, which wraps to 0 when 1 is added, and
    // the empty text reads as 0.
    return std::atoll(id.substr(id.find('-') + 1).c_str());
}

static void applyTitle(Player& player) {
    // Rank 3 adds 0.06 to attack and 0.03 to defence, and allows 5 captives.
    const Number rank = rankOf(player);
    player["salary"] = findSpec(player.text("titleId")).number("salary");
    player["attackAddition"] = 0.02 * static_cast<double>(rank);
    player["defenseAddition"] = 0.01 * static_cast<double>(rank);
    player["slaveNum"] = 2 + rank;
}

// Also to one who has him: a double can still teach.
static void giveHeroOf(Player& player, const Data& title) {
    const Data codes(definition("countryDefinition"));
    const Json::Value heroes = fromJsonText(title.text("heroId"));
    for (unsigned i = 0; i < std::size(countries); ++i) {
        const std::string id = heroes[i].asString();
        // An empty id means that the title brings no hero for this country.
        if (codes.number(countries[i]) == player.number("country") && !id.empty()) giveHero(player, id, false);
    }
}

static void giveThingsOf(Player& player, const Data& title) {
    for (const Json::Value& each : fromJsonText(title.text("itemId"))) {
        const std::string reward = each.asString(), id = reward.substr(0, reward.find('_'));
        // An entry is an id, an underscore and a count: "A-1_3" gives "A-1" three times. The count
        // can't be left out, as `substr` or `stoll` would throw.
        const Number count = std::stoll(reward.substr(id.size() + 1));
        if (id.starts_with("InlayItem")) giveGem(player, id, count);
        else
            for (Number i = 0; i < count; ++i) giveEquipment(player, id);
    }
    const Json::Value amounts = fromJsonText(title.text("userItems"));
    // Amounts belong to resources by position alone, so a title may list four at most.
    for (unsigned i = 0; i < amounts.size(); ++i) player.give(resources[i], std::stoll(amounts[i].asString()));
}

ON_START { applyTitle(player); }
ON_NEW_DAY { player["isHasGainSalary"] = false; }

// What the client says about salary and prestige counts for nothing.
ON_ACTION(GainSalaryAction, buildingKeys, "salary:int") {
    require(rankOf(player) > 0, "当前无爵位");
    require(!player.flag("isHasGainSalary"), "今日俸禄已经领取");
    player["isHasGainSalary"] = true;
    player.give("coin", player.number("salary"));
}

ON_ACTION(AddTitleAction, buildingKeys, "prestige:int") {
    const Data next = findSpec("Title-" + std::to_string(rankOf(player) + 1));
    require(bool(next), "已经是最高爵位");
    // Prestige is a threshold and is not spent, so enough of it allows several rises in a row.
    require(player.number("prestige") >= next.number("prestige"), "威望不足");
    player["titleId"] = next.text("id");
    // The new id must be stored before this, since rank and salary are read from it.
    applyTitle(player);
    giveHeroOf(player, next);
    giveThingsOf(player, next);
}

}  // namespace practice
