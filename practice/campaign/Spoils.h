// What the troops of the campaign and the world boss have in common.
#pragma once
#include "practice/battle/Fight.h"

#include <functional>

namespace practice {

// Gives the winner the silver and exploits of an ITroop, and with luck its drop and one of its boxes.
void takeSpoils(Player& player, const Data& troop, Fight& fight);

// Up to ten fights for one price, each for a token and without a cool-down; grain makes up for the soldiers that fall. They end
// when `findObstacle` names one, and are refused when there is one from the start. The answer gets the report.
void fightSeries(Call& call, Player& player, const Data& troop, Number price, const std::function<std::string()>& findObstacle,
                 const std::function<Fight()>& fightOnce);

}  // namespace practice
