// The rankings by points whose first fifteen are rewarded when a week or month is over: the hunt's and the farm's.
#pragma once
#include "practice/kit/Kit.h"

namespace practice {

inline constexpr Number rewardedRanks = 15;

struct Contest {
    const char *points, *lastRank, *isRewardTaken;  // keys of the profile
    const char* rewards;  // the definition: "…:tokens:gold,…" for the ranks 1, 2, 3, 4–10 and 11–15

    // Refuses when he has no reward, or has taken it.
    void claim(Player& player) const;
    // Pays what has not been claimed, fixes everybody's rank, and begins anew.
    void settle() const;
};

}  // namespace practice
