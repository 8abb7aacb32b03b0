/*
 * Keeps a running total for each way of spending and turns its growth into pearls. Mall spending
 * is reported by a call, while paid gold is picked up after an action by comparing two hidden
 * totals. A new week puts all the totals back to zero.
 */
#include "practice/bonus/WeeklyPearls.h"

#include "practice/package/Pearls.h"

#include <algorithm>

namespace practice {

// The entries of "pearlWay". All of them begin anew on Monday at noon.
static constexpr int mallWay = 3, goldWay = 4;
static Json::Value freshWeek() { return list({0, 0, 0, 0, 0}); }

// Moving the time back 12 hours leaves Monday 11:00 in the week before.
static Number weekOf(Number time) { return startOfWeek(time - 12 * hour); }

// Gives the pearls that this amount earns.
static Number count(Player& player, int way, const std::string& rule, Number amount) {
    const Number price = definedNumber("userProfileDefinition." + rule);
    const Number limit = definedNumber("userProfileDefinition." + rule + "Limit");
    // Comparing totals keeps remainders: at price 100 and limit 5, going from 250 to 450 earns 4 -
    // 2 = 2, and on to 750 earns 5 - 4 = 1.
    const Number before = player["pearlWay"][way].asInt64();
    player["pearlWay"][way] = before + amount;
    return price > 0 ? std::min((before + amount) / price, limit) - std::min(before / price, limit) : 0;
}

void countMallSpending(Call& call, Player& player, Number amount) {
    if (const Number pearls = count(player, mallWay, "pearlShopBuy", amount)) rewardWithPearls(call, player, pearls, "采买");
}

AFTER_EVERY_ACTION {
    const Number paid = player.hidden().number("goldPaid") - player.hidden().number("goldCounted");
    if (paid == 0 || !player.isPlayable()) return;
    player.hidden().add("goldCounted", paid);
    if (const Number pearls = count(player, goldWay, "pearlGold", paid)) player.give("pearl", pearls);
}

ON_START {
    if (player.isPlayable()) player["pearlWay"] = freshWeek();
}

ON_TIME {
    if (player.isPlayable() && weekOf(since) != weekOf(now())) player["pearlWay"] = freshWeek();
}

}  // namespace practice
