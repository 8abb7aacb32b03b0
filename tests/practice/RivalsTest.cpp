#include "practice/rivals/Rivals.h"

#include "practice/formation/Formations.h"
#include "tests/practice/PracticeFixture.h"

namespace practice {
namespace {

using RivalsTest = PracticeServerTest;

TEST_F(RivalsTest, EveryHeroOfARivalStandsInHisFormationWithSoldiers) {
    server.edit([](Player&) {
        for (const Player* rival : rivals()) {
            const Lineup lineup = lineupOf(*rival);
            EXPECT_FALSE(lineup.posts.empty()) << rival->uid();
            EXPECT_EQ(lineup.posts.size(), rival->items("PHero").size()) << rival->uid();
            for (const Lineup::Post& post : lineup.posts) EXPECT_GT(post.hero.number("soldier"), 0) << rival->uid();
        }
    });
}

TEST_F(RivalsTest, EveryLordHasAFirstStrike) {
    server.edit([](Player&) {
        for (const Player* lord : allPlayers()) EXPECT_GT(lord->real("firstStrike"), 0) << lord->uid();
    });
}

}  // namespace
}  // namespace practice
