// The silver mines that all players share. Each is shared("mine-ZONE-NUMBER"), both counted from 0, and that name is its uid.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// The taker seizes a mine of the owner, who is given a free one for it if he holds none. Gives its uid.
std::string loseSomeMine(Player& owner, const Player& taker);

}  // namespace practice
