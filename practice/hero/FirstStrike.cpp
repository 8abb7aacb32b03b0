// Who strikes first in a fight follows from a lord's level and his membership.
#include "practice/hero/FirstStrike.h"

namespace practice {

void computeFirstStrike(Player& player) {
    const Number bonus = player.flag("isVipAlive") ? player.number("vipLevel") / 3 : 0;
    player["firstStrikeVipAdd"] = bonus;
    player["firstStrike"] = 0.75 * player.number("level") + bonus;
}

ON_START { computeFirstStrike(player); }

// The others keep what they were given.
AFTER_EVERY_ACTION {
    if (player.isPlayable()) computeFirstStrike(player);
}

}  // namespace practice
