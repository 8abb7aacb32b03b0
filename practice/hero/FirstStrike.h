#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// From a lord's level and his membership. To be called when those of a rival have changed.
void computeFirstStrike(Player& player);

}  // namespace practice
