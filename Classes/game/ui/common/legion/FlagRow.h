#pragma once

#include "engine/engine.h"

#include <array>

// Three pictures that count the flags of an attack in the legions' war. Any of them may be null.
using FlagRow = std::array<eng::Node*, 3>;

void hideFlags(const FlagRow& row);
// The first so many show. A count that a row cannot hold shows none, and 0 leaves the row as it is.
void showFlags(const FlagRow& row, int count);
