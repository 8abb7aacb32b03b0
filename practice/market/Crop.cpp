/*
 * Moves the price of crop through a repeating cycle and lets players trade at it. The world's
 * clock writes the current prices into the shared definitions; each player's copy is taken after
 * his client syncs, and his deals are reckoned with that copy. The limits on stores and trade
 * follow from building levels and are kept as attributes, so they must be measured again after an
 * upgrade.
 */
#include "practice/building/Buildings.h"
#include "practice/kit/Kit.h"

namespace practice {

// The prices go through these, one for each period; the black market asks half as much again.
static constexpr double prices[] = {1.2, 1.35, 1.6, 1.45, 1.1, 0.85, 0.7, 0.95};
static constexpr double blackMarketFactor = 1.5;
static constexpr Number pricePeriod = 30 * minute;

// Counts the period boundaries between the last look and now, not the time elapsed: from minute 29
// to 31 is one period, from 31 to 59 none. Several missed periods are stepped over at once. A
// count of 9 modulo 8 gives index 1, so 1.35, and 2.025 on the black market.
ON_WORLD_TIME {
    const Number periods = now() / pricePeriod - since / pricePeriod;
    if (periods <= 0) return;
    const double price = prices[shared("market").add("period", periods) % std::ssize(prices)];
    setDefinition("markeDefinition.cropPrice", price);
    setDefinition("markeDefinition.cropBlackMarketPrice", price * blackMarketFactor);
}

// A deal does not name its price, so each player trades at those that his client was told last.
static void rememberPrices(Player& player) { player.hidden()["cropPrices"] = definition("markeDefinition"); }

AFTER_ACTION(SyncGlobalAction) { rememberPrices(player); }
AFTER_ACTION(SyncGlobalUpdateAction) { rememberPrices(player); }

// A granary of level 3, for example, holds 10,000 + 3 * 2,000 = 16,000.
static void measureStores(Player& player) {
    player["attrMaxCrop"] = 10'000 + 2'000 * buildingLevel(player, "buildingLocalGranary");
    player["attrMaxCoin"] = 2'000'000 + 100'000 * buildingLevel(player, "buildingLocalTreasury");
    player["cropTradingLimit"] = 2'000 + 500 * buildingLevel(player, "buildingLocalMarket");
}

ON_START { measureStores(player); }
AFTER_ACTION(BuildingLevelUpAction) { measureStores(player); }
ON_NEW_DAY { player["cropTradingNum"] = 0; }

// In single precision, in which the client has shown it.
static float worthOf(const Player& player, Number crop, const char* price) {
    require(crop > 0, "数量不对");
    // Before his first sync a player has no copy, and the current definitions serve instead.
    const Json::Value& told = player.hidden().json()["cropPrices"];
    return static_cast<float>(crop) * (told.isNull() ? definition("markeDefinition") : told)[price].asFloat();
}

static void buy(Player& player, Number crop, const char* price) {
    // Buying rounds to the nearest coin, while selling drops the fraction: 11 crop at 1.6 come to
    // 17.6, which costs 18 but brings 17.
    player.pay("coin", std::llrint(worthOf(player, crop, price)));
    require(player.add("crop", crop) <= player.number("attrMaxCrop"), "粮仓已满");
}

ON_ACTION(CropDealAction, buildingKeys, "dealTypeId:int num:int") {
    const Number type = call.number("dealTypeId"), crop = call.number("num");
    // Buying and selling both count towards the day's limit; purchases on the black market do not
    // pass through here.
    require(player.add("cropTradingNum", crop) <= player.number("cropTradingLimit"), "超过今日交易上限");
    if (type == definedNumber("markeDefinition.cropDealTypeIdBuy")) return buy(player, crop, "cropPrice");
    require(type == definedNumber("markeDefinition.cropDealTypeIdSell"), "没有这种交易");
    player.give("coin", static_cast<Number>(worthOf(player, crop, "cropPrice")));
    player.pay("crop", crop);
}

ON_ACTION(CropBlackMarketBuyAction, buildingKeys, "num:int") { buy(player, call.number("num"), "cropBlackMarketPrice"); }

}  // namespace practice
