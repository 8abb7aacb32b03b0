#pragma once
#include "practice/kit/Player.h"

#include <map>

// A gem has a type and a grade, both counted from 0. Types 0 to 2 raise attack, defence and troops, 3 to 6 ward off an
// ailment, and 7 to 18 help in battle. A player has one stack ("PInlayItem") for each kind that he owns.
namespace practice {

inline constexpr Number gemTypes = 19, gemHoles = 5;

// The id of the specification: "InlayItem-10203" for type 2, grade 2. Titles, prizes and the mall know a gem by its first word.
// An offer of the gold shop needs an id of its own, "Equip-10203": that list reads the number from the seventh character on.
std::string gemId(Number type, Number grade);
// The best grade that there is of this type.
Number topGemGrade(Number type);
// The one hole of a piece of equipment that takes this type.
Number gemHole(Number type);

// Gives the stack. Refuses an id that is no gem's.
Record giveGem(Player& player, const std::string& id, Number count = 1);
// Refuses when he has fewer. An empty stack goes.
void takeGem(Player& player, const std::string& id, Number count = 1);
Number countGems(const Player& player, const std::string& id);

// What the gems in a piece of equipment add to its wearer, by the keys of a piece: "normalatk", "soldierMax", "freeSleep".
std::map<std::string, Number> gemFigures(const Data& piece);

}  // namespace practice
