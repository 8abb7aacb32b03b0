// The thirty lords "rival-01" to "rival-30", weakest first, who live only in the server. Each has hired heroes, some
// equipment and an enabled formation.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

std::vector<Player*> rivals();
// Gives a lord these heroes of "Hero-N", the leader first, as strong as those of a rival of his level. The index chooses their
// formation.
void raiseArmy(Player& player, std::initializer_list<int> heroes, int index);

// What other players are told under "玩家的vip状态": 0 while he tries VIP for free, his level from 1 to 15, or -1 for none.
Number vipStateOf(const Data& player);
// What they are told of his legion: its name, or the word for none.
std::string legionNameOf(const Data& player);

}  // namespace practice
