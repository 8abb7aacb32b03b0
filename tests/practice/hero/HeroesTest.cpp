/*
 * Checks the rules for heroes against the content and the calculations. One test takes every kind
 * of hero through all its tiers by way of actions, as a player would. The others work on a single
 * hero within one edit and watch how equipment and experience change its numbers.
 */
#include "practice/hero/Heroes.h"

#include "tests/practice/PracticeFixture.h"

using namespace practice;

namespace {

using HeroesTest = PracticeServerTest;

TEST_F(HeroesTest, EveryHeroHasASkillAndTroopsToDrawInEachTier) {
    std::vector<std::string> uids;
    server.edit([&](Player& player) {
        // Enough free draws for three tiers of every hero, so that no price gets in the way.
        player["rebuiltFreeTimes"] = 1000;
        for (const Data& kind : specsOfGroup("IHero")) {
            EXPECT_TRUE(findSpec(kind.text("skill"))) << kind.text("id");
            uids.push_back(giveHero(player, kind.text("id"), true, object({{"level", 60}})).uid());
        }
    });
    for (const std::string& uid : uids) {
        const auto succeeds = [&](const char* action) {
            return server.act(knownPlayer, action, object({{"heroUid", uid}})).isMember("data");
        };
        for (int tier = 1; tier <= 3; ++tier) {
            EXPECT_TRUE(succeeds("HeroRebuiltAction")) << uid;
            // Each tier needs a draw before the transfer. Transfers succeed from tiers 1 and 2;
            // the third is the last and must refuse.
            EXPECT_EQ(succeeds("HeroTransferAction"), tier < 3) << uid;
        }
    }
}

TEST_F(HeroesTest, EquipmentCountsWhileWornAndBringsNoLostSoldierBack) {
    server.edit([](Player& player) {
        const Record hero = giveHero(player, "Hero-1", true);
        const Number attack = hero.number("normalatk"), soldiers = hero.number("soldier");
        // Changing the slot alone has no effect on the numbers; they follow when the hero is
        // recomputed.
        const auto wear = [&](const std::string& uid) {
            hero["equips"][3] = uid;
            recomputeHero(player, hero);
        };
        const std::string piece = player.addItem("PEquip", object({{"force", 10}, {"soldierMax", 50}})).uid();
        wear(piece);
        EXPECT_EQ(hero.number("normalatk"), attack + 10);
        EXPECT_EQ(hero.number("soldier"), soldiers + 50);

        // The hero had all its soldiers before, and the piece brought 50 more. With 7 left, taking
        // the piece off and on again must not refill them.
        hero["soldier"] = 7;
        wear("");
        EXPECT_EQ(hero.number("normalatk"), attack);
        wear(piece);
        EXPECT_EQ(hero.number("soldier"), 7);
    });
}

TEST_F(HeroesTest, NoExperienceIsLostBelowTheHighestLevel) {
    server.edit([](Player& player) {
        const Record hero = giveHero(player, "Hero-1", true);
        giveExperience(player, hero, 12345);
        // The experience is spread over the levels gained, and the sum must still be what was
        // given.
        EXPECT_EQ(totalExperience(hero), 12345);
        EXPECT_LT(hero.number("exp"), hero.number("expMax"));
        // Far more than all levels need: the hero stops at the highest level with a full bar, and
        // the rest is dropped.
        giveExperience(player, hero, 10'000'000'000);
        EXPECT_EQ(hero.number("level"), highestHeroLevel);
        EXPECT_EQ(hero.number("exp"), hero.number("expMax"));
    });
}

}  // namespace
