/*
 * Trades crop for popularity. The price is 100 crop for each player level and is set again after a
 * building level-up, which can change that level.
 */
#include "practice/kit/Kit.h"

namespace practice {

static void priceRelief(Player& player) { player["relieveCropNeed"] = 100 * player.number("level"); }

ON_START {
    if (!player.has("popular")) player["popular"] = 65;
    priceRelief(player);
}

AFTER_ACTION(BuildingLevelUpAction) { priceRelief(player); }

ON_ACTION(ReliefAction) {
    constexpr Number gratitude = 10;
    const Number lacking = definedNumber("userProfileDefinition.popularMax") - player.number("popular");
    require(lacking > 0, "民心已满");
    player.pay("crop", player.number("relieveCropNeed"));
    // Near the maximum only the lacking part is given, at the full price.
    player.give("popular", std::min(gratitude, lacking));
}

}  // namespace practice
