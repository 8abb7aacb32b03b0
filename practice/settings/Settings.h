#pragma once
#include "practice/kit/Player.h"

namespace practice {

// Refuses a name that is too short, too long or already in use.
void nameLord(Player& player, const std::string& name);

}  // namespace practice
