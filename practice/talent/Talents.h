#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// A new talent of this "ITalent", which no hero has yet.
Record giveTalent(Player& player, const std::string& specId);
// What an answer says under "副属性": one for each step of quality above white.
Json::Value lesserAttributes(const Data& talent);
// What an answer says under "天赋超过警告上限"; empty while he has room.
std::string talentWarning(const Player& player);

}  // namespace practice
