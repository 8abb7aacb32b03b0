#pragma once

#include "tests/fuzz/kit/Fuzz.h"

#include <random>

// Does a few things to an input. Pieces may come from the target's other seeds.
void damage(std::string& input, const Fuzz& target, std::mt19937& dice);
