/*
 * Works out what a player's taxes yield and pays it, either for one of the day's collections or at
 * once for gold. assessTaxes stores the yield and the gold price in the profile, and collecting
 * pays the stored yield. So whatever changes level, development or the count of forced collections
 * has to assess again before the next collection or display. The new day resets the counts first
 * and then assesses, which brings the price back to its lowest.
 */
#include "practice/office/Taxes.h"

#include "practice/building/Buildings.h"
#include "practice/kit/Kit.h"
#include "practice/legion/Legions.h"

namespace practice {

static constexpr Number goldChance = 10, developmentGain = 10, pointsPerDay = 2;

// `code` is the key in the profile's definition that holds the client's number for a development,
// `value` the player's field that it raises.
static constexpr struct {
    const char *code, *value;
} developments[] = {{"pointElectTaxes", "taxes"},
                    {"pointElectWatercon", "waterCon"},
                    {"pointElectSmelt", "smelt"},
                    {"pointElectBusiness", "business"}};

void assessTaxes(Player& player) {
    // Level 10 with 20 in "taxes" makes 500 + 1000 + 100 = 1600, before technology is applied.
    const Number own = 500 + 100 * player.number("level") + 5 * player.number("taxes");
    player["taxation"] = withTechnology(player, Technology::Taxes, own);
    player["forceCoinUseGold"] = 2 + 2 * player.number("forceCoinTimes");
}

static void collect(Player& player) {
    player.give("coin", player.number("taxation"));
    if (chance(goldChance)) player.give("gold", player.number("taxationGold"));
}

ON_START { assessTaxes(player); }
AFTER_ACTION(BuildingLevelUpAction) { assessTaxes(player); }

ON_NEW_DAY {
    player["taxesdTimes"] = 0;
    player["forceCoinTimes"] = 0;
    player["attrPointElectTimes"] = pointsPerDay;
    assessTaxes(player);
}

ON_ACTION(RemainsTaxesAction, buildingKeys) {
    // `add` gives the new count. With a maximum of 5 the fifth collection leaves 0 and passes, the
    // sixth leaves -1 and is refused.
    const Number left = player.number("taxesdMaxTimes") - player.add("taxesdTimes", 1);
    require(left >= 0, "今日征收次数已用完");
    // After the last one of a day there is nothing to wait for.
    useCoolDown(player, CoolDown::Taxes, left > 0 ? definedNumber("buildingDefinition.taxesTime") : 0,
                definedNumber("buildingDefinition.taxesTimeCDMax"));
    collect(player);
}

ON_ACTION(ForceCoinAction, buildingKeys, "isTenEvenForceCoin:bool") {
    for (int left = call.flag("isTenEvenForceCoin") ? 10 : 1; left > 0; --left) {
        player.pay("gold", player.number("forceCoinUseGold"));
        collect(player);
        player.add("forceCoinTimes", 1);
        // The next round of ten reads its price from here: starting a day with ten costs 2 + 4 +
        // ... + 20 = 110 gold, not ten times 2.
        assessTaxes(player);
    }
}

ON_ACTION(CivilaffairsPointElectAction, buildingKeys, "type:int") {
    const Data codes(definition("userProfileDefinition"));
    const auto* chosen =
        std::ranges::find(developments, call.number("type"), [&](const auto& each) { return codes.number(each.code); });
    require(chosen != std::end(developments), "没有这种开发");
    // The two points of a day leave 1 and then 0; a third try would leave -1.
    require(player.add("attrPointElectTimes", -1) >= 0, "今日已经开发过了");
    player.give(chosen->value, developmentGain);
    assessTaxes(player);
}

}  // namespace practice
