/*
 * One generator, seeded from the random device on first use, serves every draw; seedRandom makes
 * the sequence repeatable.
 */
#include "engine/base/Random.h"

#include <random>

namespace eng {

static std::mt19937& generator() {
    static std::mt19937 engine(std::random_device{}());
    return engine;
}

float randomUnit() { return static_cast<float>(generator()()) / static_cast<float>(std::mt19937::max()); }

void seedRandom(uint32_t seed) { generator().seed(seed); }

}  // namespace eng
