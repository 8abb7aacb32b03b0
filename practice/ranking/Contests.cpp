/*
 * Ranks lords by their points when a contest ends and pays the prize for the rank kept from the
 * last one. settle() fixes the rank that claim() later reads.
 */
#include "practice/ranking/Contests.h"

#include "practice/kit/Pieces.h"
#include "practice/ranking/Rankings.h"

namespace practice {

static bool isRewarded(Number rank) { return rank >= 1 && rank <= rewardedRanks; }

void Contest::claim(Player& player) const {
    const Number rank = player.number(lastRank);
    require(isRewarded(rank), "没有可领取的排名奖励");
    require(!player.flag(isRewardTaken), "奖励已经领取");
    player[isRewardTaken] = true;

    // Rank 7 falls into band 4, which is the fourth piece of the definition.
    const Number band = rank <= 3 ? rank : rank <= 10 ? 4 : 5;
    const std::string reward = pieceAt(definition(rewards).asString(), ',', band - 1);  // "band:tokens:gold"
    player.give("token", numberAt(reward, ':', 1));
    player.give("gold", numberAt(reward, ':', 2));
}

void Contest::settle() const {
    const std::vector<Player*> ranked = lordsBy(points, true);
    for (Player* lord : allPlayers()) {
        // An unclaimed prize must be paid before the old rank is overwritten below.
        if (isRewarded(lord->number(lastRank)) && !lord->flag(isRewardTaken)) claim(*lord);
        const auto place = std::ranges::find(ranked, lord);
        (*lord)[lastRank] = place == ranked.end() ? 0 : Number(place - ranked.begin() + 1);
        (*lord)[isRewardTaken] = false;
        (*lord)[points] = 0;
    }
}

}  // namespace practice
