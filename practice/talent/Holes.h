#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// The hole in which a talent lies, or -1.
int holeOfTalent(const Player& player, const Data& talent);

// What his fitted talents add to a hero, by the keys of his values: "normalatk", "soldierMax".
Json::Value talentFigures(const Player& player, const Data& hero);
// To be called when a talent's values have changed. Nothing happens for one that lies in no hole.
void recomputeBearer(Player& player, const Data& talent);

}  // namespace practice
