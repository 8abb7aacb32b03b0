/*
 * Places heroes in formations through the server's actions and reads back who stands where and
 * what status each hero has. The status depends on all formations together, so leaving one does
 * not by itself make a hero idle. The last two tests also cover heroes who are placed without the
 * player's doing, and the bonus a formation gives to a hero's values.
 */
#include "practice/formation/Formations.h"

#include "practice/hero/Heroes.h"
#include "tests/practice/PracticeFixture.h"

namespace practice {
namespace {

struct FormationsTest : PracticeServerTest {
    Json::Value deploy(const char* hero, const char* formation, int position, bool isOn = true) {
        return send("HeroDeployFormationAction",
                    object({{"heroUid", hero}, {"formationUid", formation}, {"deployIndex", position}, {"isOn", isOn}}));
    }
    // Writes the line-up as "2:关羽 5:张飞 ", with a blank after every post, the last one included.
    static std::string postsOf(const Player& player) {
        std::string posts;
        for (const auto& [position, hero] : lineupOf(player).posts)
            posts += std::to_string(position) + ":" + hero.text("name") + " ";
        return posts;
    }
    std::string posts() {
        std::string found;
        server.edit([&](Player& player) { found = postsOf(player); });
        return found;
    }
    Number status(const std::string& hero) { return server.get("items." + hero + ".status").asInt64(); }
};

TEST_F(FormationsTest, AHeroIsDeployedForAsLongAsHeStandsInAnyFormation) {
    EXPECT_EQ(posts(), "2:关羽 5:张飞 7:诸葛亮 ");
    // The hero moves from 2 to 5. His old post falls empty, and the one who held 5 becomes idle.
    deploy("hero-1", "formation-1", 5);
    EXPECT_EQ(posts(), "5:关羽 7:诸葛亮 ");
    EXPECT_EQ(status("hero-2"), HeroStatus::idle);

    // He leaves this formation but still stands in another, so he stays deployed.
    deploy("hero-1", "formation-1", 5, false);
    EXPECT_EQ(status("hero-1"), HeroStatus::deployed);
    // Puts him back first, so that the next action has to take him out of this formation as well
    // as the others.
    deploy("hero-1", "formation-1", 2);
    send("HeroDeployAllAction", object({{"heroUid", "hero-1"}, {"status", 0}}));
    EXPECT_EQ(status("hero-1"), HeroStatus::idle);
    EXPECT_EQ(posts(), "7:诸葛亮 ");
}

TEST_F(FormationsTest, RefusesWhatTheRulesForbid) {
    server.set("items.hero-4.status", HeroStatus::hunting);
    EXPECT_EQ(deploy("hero-4", "formation-1", 2)["message"], "武将正在别处忙碌，请先召回");
    EXPECT_EQ(deploy("hero-11", "formation-1", 2)["message"], "武将还没有招募");
    for (int closed : {9, 0, 10}) EXPECT_EQ(deploy("hero-5", "formation-1", closed)["message"], "这个位置还没有开放");
    server.set("items.formation-1.level", 30);
    EXPECT_EQ(send("FormationLevelUpAction", object({{"formationUid", "formation-1"}}))["message"], "阵法已达到最高等级");
    // The refused deployment must have left his status untouched.
    EXPECT_EQ(status("hero-4"), HeroStatus::hunting);
}

TEST_F(FormationsTest, ANewPlayersFirstHeroStandsReadyAlsoWhenTheTutorialAsksAgain) {
    // The second request names another hero, yet one hero on one post must be all there is.
    for (const char* hero : {"Hero-1", "Hero-2"}) server.act(newPlayer, "RegisterAddHeroAction", object({{"heroId", hero}}));
    server.edit([](Player&) {
        EXPECT_EQ(postsOf(playerOf(newPlayer)), "5:黄忠 ");
        EXPECT_EQ(playerOf(newPlayer).item("PHero", "hero-first").number("status"), HeroStatus::deployed);
    });
}

TEST_F(FormationsTest, ARivalFightsWithTheHeroesWhoHaveRoomAndWithHisFormationsBonus) {
    server.edit([](Player&) {
        Player& rival = addPlayer("rival", object({{"name", "对手"}}));
        // A player without formations still has a line-up, just one with no formation in it.
        EXPECT_FALSE(lineupOf(rival).formation);
        giveHero(rival, "Hero-4", false);
        for (const char* hero : {"Hero-1", "Hero-2", "Hero-3"}) giveHero(rival, hero, true);
        const Data hero(object({{"normalatk", 200}, {"crit", 3}}));

        giveMannedFormation(rival, "Formation-1", 4);
        // At level 4 the formation mans two posts, so not all three heroes given with true find
        // room.
        EXPECT_EQ(postsOf(rival), "2:黄忠 5:张飞 ");
        // 216 is 200 and 8 percent more. Crit stays at 3, since this formation does not raise it.
        EXPECT_DOUBLE_EQ(lineupOf(rival).valueOf(hero, "normalatk"), 216);
        EXPECT_DOUBLE_EQ(lineupOf(rival).valueOf(hero, "crit"), 3);
        // The line-up now follows this formation, which takes crit from 3 to 5.
        giveMannedFormation(rival, "Formation-7", 4);
        EXPECT_DOUBLE_EQ(lineupOf(rival).valueOf(hero, "crit"), 5);
    });
}

}  // namespace
}  // namespace practice
