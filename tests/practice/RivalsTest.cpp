/*
 * Checks the players that the server itself brings to life. Two tests read every such lord
 * directly and make sure that none lacks what a battle needs: posted heroes, soldiers and a first
 * strike. The third empties a purse and lets midnight fill it again.
 */
#include "practice/rivals/Rivals.h"

#include "practice/formation/Formations.h"
#include "tests/practice/PracticeFixture.h"

namespace practice {
namespace {

using RivalsTest = PracticeServerTest;

TEST_F(RivalsTest, EveryHeroOfWhoLivesInTheServerStandsInHisFormationWithSoldiers) {
    server.edit([](Player&) {
        for (const Player* rival : allPlayers()) {
            // Playable players are left out; the rule is for those who live in the server.
            if (rival->isPlayable()) continue;
            const Lineup lineup = lineupOf(*rival);
            EXPECT_FALSE(lineup.posts.empty()) << rival->uid();
            // Equal numbers mean that no hero is left without a post.
            EXPECT_EQ(lineup.posts.size(), rival->items("PHero").size()) << rival->uid();
            for (const Lineup::Post& post : lineup.posts) EXPECT_GT(post.hero.number("soldier"), 0) << rival->uid();
        }
    });
}

TEST_F(RivalsTest, PlunderedOneHasHisSilverAgainTheNextDay) {
    const Json::Value silver = server.get("user.coin", "rival-05"), riches = 9'000'000;
    server.set("user.coin", 0, "rival-05");
    // The second rival has more than he needs. Midnight must fill up an empty purse without
    // cutting a full one down.
    server.set("user.coin", riches, "rival-06");
    server.passTime(server.secondsToMidnight());
    EXPECT_EQ(server.get("user.coin", "rival-05"), silver);
    EXPECT_EQ(server.get("user.coin", "rival-06"), riches);
}

TEST_F(RivalsTest, EveryLordHasAFirstStrike) {
    server.edit([](Player&) {
        for (const Player* lord : allPlayers()) EXPECT_GT(lord->real("firstStrike"), 0) << lord->uid();
    });
}

}  // namespace
}  // namespace practice
