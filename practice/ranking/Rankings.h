#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// A lord as every ranking lists him.
Json::Value rankingRow(const Player& lord, Number rank);
// The best first, by a figure of their profiles; perhaps without those who have none.
std::vector<Player*> lordsBy(const std::string& figure, bool needsFigure);
// Adds fights against other lords to his record and to his points, which never fall below 0.
void countFights(Player& lord, Number wins, Number losses);

}  // namespace practice
