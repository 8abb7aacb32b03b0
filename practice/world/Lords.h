// What lords know of each other, and who may attack whom.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// Nobody attacks him now, but for a counter-attack or an enemy who pays.
inline bool isProtected(const Data& lord) { return lord.number("protecedTime") > now(); }
// Refuses an attack that no gold would allow.
void requireAttackable(const Player& attacker, const Player& target);
// To the top of his list, which forgets the oldest when it is full.
void addEnemy(Player& player, const std::string& uid);

// Its name, or the word for none.
std::string titleOf(const Player& lord);
// His name and standing, as the search, the list of enemies and the spies report them.
Json::Value describeLord(const Player& lord);
// "12.50"
std::string firstStrikeOf(const Player& lord);

}  // namespace practice
