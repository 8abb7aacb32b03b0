#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// What a hero of this specification leads when he has just reached a tier, from 1 to 3.
Data plainArmy(const Data& heroSpec, Number tier);

}  // namespace practice
