#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// The hole in which a talent lies, or -1.
int holeOfTalent(const Player& player, const Data& talent);

}  // namespace practice
