/*
 * Turns a paid sum into currency, bonuses and VIP level. recharge() credits first, then raises the
 * totals, derives the VIP level from them and at last tells the listeners, so each step relies on
 * the one before it.
 */
#include "practice/recharge/Recharge.h"

#include <algorithm>

namespace practice {

// Listeners register from static objects in other files, whose order of construction is not fixed.
// A static inside the function exists as soon as the first of them asks for it.
static std::vector<RechargeListener::Body>& listeners() {
    static std::vector<RechargeListener::Body> all;
    return all;
}

RechargeListener::RechargeListener(Body body) { listeners().push_back(body); }

static bool isOnOffer(const Player& player, const std::string& offer) {
    const Number duration = definedNumber("userProfileDefinition.initNewUserDoubleXuanbiOrGoldDay") * day;
    return definition("userProfileDefinition." + offer).asBool() && now() < player.number("newPlayerRoleStartTime") + duration;
}

// For 30 yuan the amount is 300: he gets 300 or, on the first offer, 600, then 300 gold on the
// second offer and 300 gold more on his first recharge.
static void credit(Player& player, Number amount) {
    // 玄币 buy nothing while the mall is closed.
    const char* currency = definition("shopDefinition.groupIsOpen").asBool() ? "xuanBi" : "gold";
    player.give(currency, isOnOffer(player, "initNewUserDoubleXuanbiOpen") ? 2 * amount : amount);
    if (isOnOffer(player, "initNewUserDoubleGoladOpen")) player.give("gold", amount);
    if (!player.flag("isCompleteFirstCharge")) player.give("gold", amount);
}

static void raiseVip(Player& player) {
    const Number total = player.number("chargeGoldSum");
    // Finds the last threshold not above the total: 300 gives level 2, and 299 gives 1.
    const Number level = std::ranges::upper_bound(vipThresholds, total) - vipThresholds.begin() - 1;
    // Never lowers a level that he already has.
    if (level > player.number("vipLevel")) player["vipLevel"] = player["vipShowLevel"] = level;
    if (player.number("vipLevel") == 0) return;
    player["isVipAlive"] = true;
    player["vipStartTime"] = now();
    player["isNewHandVip"] = player["isNewHandExtend"] = false;
}

void recharge(Player& player, Number yuan) {
    require(yuan > 0 && yuan <= 100000, "充值金额有误");
    const Number amount = yuan * xuanBiPerYuan;
    credit(player, amount);
    for (const char* sum : {"chargeGoldSum", "chargeVipMoney", "chargeToday", "everyDayChargeSum"}) player.add(sum, amount);
    // Must follow credit(), which reads "isCompleteFirstCharge" to grant the first bonus.
    player["isCompleteFirstCharge"] = player["isChargeToday"] = true;
    player["lastChargeTime"] = now();
    raiseVip(player);
    for (const RechargeListener::Body listener : listeners()) listener(player, amount);
}

ON_ACTION(PracticeRecharge, "yuan:int") { recharge(player, call.number("yuan")); }

ON_NEW_DAY {
    if (!player.flag("isChargeToday")) return;
    player["isChargeToday"] = false;
    player["chargeToday"] = player["everyDayChargeSum"] = 0;
}

// The client measures the offer for new players between these two.
ON_START {
    if (player.uid() == newPlayer) player["newPlayerRoleStartTime"] = now();
}
ON_LOGIN { player["lastActiveTime"] = now(); }
AFTER_EVERY_ACTION {
    if (player.uid() == newPlayer) player["lastActiveTime"] = std::max(now(), player.number("lastActiveTime"));
}

}  // namespace practice
