#pragma once

#include <cstdint>

namespace eng {

// The game's dice: uniform in [0, 1]. Not for identifiers or secrets.
float randomUnit();
void seedRandom(uint32_t seed);

}  // namespace eng
