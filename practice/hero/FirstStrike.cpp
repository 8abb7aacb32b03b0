#include "practice/hero/FirstStrike.h"

namespace practice {

void computeFirstStrike(Player& player) {
    const Number bonus = player.flag("isVipAlive") ? player.number("vipLevel") / 3 : 0;
    player["firstStrikeVipAdd"] = bonus;
    player["firstStrike"] = 0.75 * player.number("level") + bonus;
}

// Rivals keep what they were given.
static void keepUpToDate(Player& player) {
    if (player.isPlayable()) computeFirstStrike(player);
}

ON_START { keepUpToDate(player); }
AFTER_EVERY_ACTION { keepUpToDate(player); }

}  // namespace practice
