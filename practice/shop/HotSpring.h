#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// While the heroes are in the hot spring, their realization counts twice.
inline bool isBathing(const Player& player) { return now() < player.number("hotSpringStopTime"); }

}  // namespace practice
