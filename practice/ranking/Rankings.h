#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// A lord as every ranking lists him.
Json::Value rankingRow(const Player& lord, Number rank);

}  // namespace practice
