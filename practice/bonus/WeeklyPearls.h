// Spending earns pearls, up to a number for each week. What is paid in gold counts by itself.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// Of 玄币.
void countMallSpending(Call& call, Player& player, Number amount);

}  // namespace practice
