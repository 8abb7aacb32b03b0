// Who strikes first in a fight follows from a lord's level and his membership.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// Sets his "firstStrike" and "firstStrikeVipAdd". For those who play it is done after every action.
void computeFirstStrike(Player& player);

}  // namespace practice
