// What master and apprentice do together. It raises their intimacy, and counts for their achievements.
#pragma once
#include "practice/sect/Sect.h"

namespace practice {

enum class Deed { Chat, Sign, Rescue, FullMonth, HourOnline, ActiveDay };

struct Tally {
    Number times = 0, intimacy = 0;
};

// Gives the intimacy that it brings, which is none beyond the limit of a day.
Number countDeed(const Data& player, Deed deed);
// Of the pair, since it began.
Tally totalOf(const Data& player, Deed deed);

// A line of their own chat.
void writeToPartner(Call& call, Player& speaker, const std::string& text);

}  // namespace practice
