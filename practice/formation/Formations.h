// The formations that players own, "PFormation", for the features that fight with them or need their heroes elsewhere.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// Positions count from 1, rank by rank: 1 to 3 are the front, 7 to 9 the rear.
inline constexpr int formationPositions = 9;

// What a player brings to a fight.
struct Lineup {
    struct Post {
        int position;
        Record hero;
    };
    Record formation;         // none when he has not enabled any
    std::vector<Post> posts;  // by position

    // One of a hero's "normalatk" … "magicdef", "crit", "beatback" and "decrease", with what the formation adds to it.
    double valueOf(const Data& hero, const std::string& key) const;
};
Lineup lineupOf(const Player& player);

// For rivals: a new, enabled formation in which his hired heroes stand, the oldest first, as far as its level has room.
Record giveMannedFormation(Player& player, const std::string& specId, Number level);

// Takes a hero out of every formation. One who stood in any is idle afterwards.
void withdrawHero(Player& player, const std::string& heroUid);

}  // namespace practice
