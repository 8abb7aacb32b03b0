// The thirty lords "rival-01" to "rival-30", weakest first, who live only in the server. Each has hired heroes, some
// equipment and an enabled formation.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

std::vector<Player*> rivals();

// What other players are told under "玩家的vip状态": 0 while he tries VIP for free, his level from 1 to 15, or -1 for none.
Number vipStateOf(const Data& player);
// What they are told of his legion: its name, or the word for none.
std::string legionNameOf(const Data& player);

}  // namespace practice
