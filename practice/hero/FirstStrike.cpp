// Who strikes first in a fight follows from a lord's level and his membership. Rivals keep what they were given.
#include "practice/kit/Kit.h"

namespace practice {

static void computeFirstStrike(Player& player) {
    if (!player.isPlayable()) return;
    const Number bonus = player.flag("isVipAlive") ? player.number("vipLevel") / 3 : 0;
    player["firstStrikeVipAdd"] = bonus;
    player["firstStrike"] = 0.75 * player.number("level") + bonus;
}

ON_START { computeFirstStrike(player); }
AFTER_EVERY_ACTION { computeFirstStrike(player); }

}  // namespace practice
