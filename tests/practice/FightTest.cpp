/*
 * Computes fights between sides built by hand, and starts others through the server's actions.
 * computeFight draws its luck from the seed, so the tests add up results over several seeds where
 * chance could hide an effect, and compare whole texts where two fights must be the same. Both
 * sides of a computed fight come from army() with the same troops, so a lead comes from strength,
 * from striking first or from what the test changes. The server tests look at what a fight leaves
 * behind: losses, costs, rewards and stored reports.
 */
#include "practice/battle/Fight.h"

#include "practice/gem/Gems.h"
#include "tests/practice/PracticeFixture.h"

namespace practice {
namespace {

struct FightTest : PracticeServerTest {
    // The army and skill follow from the position: position 5 gets "Army-20" and "Skill-5". The
    // positions are not in ascending order, so a result that is ordered shows the fight's own
    // sorting.
    static Side army(const std::string& name, double strength) {
        Side side;
        side.name = name;
        for (int position : {3, 1, 5, 8, 7})
            side.troops.push_back(plainTroop(position, name, "Army-" + std::to_string(4 * position),
                                             "Skill-" + std::to_string(position), 30, strength));
        return side;
    }
    // Adds up the gaps of all the player's heroes, so 0 means that every one of them is at full
    // strength.
    Number missingSoldiers() {
        Number missing = 0;
        server.edit([&](Player& player) {
            for (const Record& hero : player.items("PHero")) missing += hero.number("soldierMax") - hero.number("soldier");
        });
        return missing;
    }
};

TEST_F(FightTest, StrongerSideMostlyWinsAndLuckDecidesBetweenEquals) {
    server.edit([](Player&) {
        const auto winsOf = [](double strength) {
            int wins = 0;
            // The seed is the only thing that changes between these 50 fights, so the wins measure
            // how far luck can outweigh strength.
            for (int seed = 0; seed < 50; ++seed) wins += computeFight(army("蜀", strength), army("魏", 1), seed).isWon();
            return wins;
        };
        EXPECT_GE(winsOf(1.15), 45);
        EXPECT_LE(winsOf(0.85), 5);
        EXPECT_GT(winsOf(1), 25);  // he strikes first
        EXPECT_LT(winsOf(1), 50);
        // The same sides and seed must give the same fight to the last letter.
        EXPECT_EQ(computeFight(army("蜀", 1), army("魏", 1), 7).text(), computeFight(army("蜀", 1), army("魏", 1), 7).text());
    });
}

TEST_F(FightTest, HigherFirstStrikeBeginsAndTheLastRoundIsADraw) {
    server.edit([](Player&) {
        Side left = army("蜀", 1), right = army("魏", 1);
        // The right side is passed second and would otherwise strike second.
        right.firstStrike = 1;
        // Without any attack neither side can beat the other, so the fight goes on to its last
        // round.
        for (Side* side : {&left, &right})
            for (Troop& troop : side->troops)
                troop.plain.attack = troop.tactic.attack = troop.stratagem.attack = 0, troop.decrease = 75;
        const Fight fight = computeFight(left, right, 0);
        EXPECT_EQ(fight.result, Fight::Drawn);
        EXPECT_EQ(fight.process["firstName"], "魏");
        EXPECT_EQ(fight.process["fightCommands"][1]["atkerID"], 11);
        std::string drawingOrder;
        for (const Json::Value& hero : fight.process["fightHeros"][0]) drawingOrder += hero["station"].asString();
        // The troops were given as 3, 1, 5, 8, 7. They are listed in the order in which they are
        // drawn, which is neither that nor ascending.
        EXPECT_EQ(drawingOrder, "17583");
    });
}

TEST_F(FightTest, BarracksMakeUpForLossesWhileTheyCan) {
    const Number tokens = server.get("user.token").asInt64();
    server.set("user.soldier", 100);
    Fight fight;
    server.edit([&](Player& player) {
        payForFight(player);
        fight = attack(player, army("魏", 1));
    });
    // With losses of 100 or less the barracks could replace them all, and the checks below would
    // not show where they run dry.
    ASSERT_GT(fight.losses[Fight::Attacker], 100);
    EXPECT_EQ(missingSoldiers(), fight.losses[Fight::Attacker] - 100);
    EXPECT_EQ(server.get("user.soldier").asInt64(), 0);
    EXPECT_EQ(server.get("user.token").asInt64(), tokens - 1);
    EXPECT_GT(server.get("user.battleCD").asInt64(), server.now());

    // The next heartbeat fills the remaining gaps. If 400 were lost, 100 have been replaced
    // already, the other 300 come out of the 9000, and 8700 stay, which is 9100 - 400.
    server.set("user.soldier", 9000);
    server.act(knownPlayer, "HeartbeatAction");
    EXPECT_EQ(missingSoldiers(), 0);
    EXPECT_EQ(server.get("user.soldier").asInt64(), 9100 - fight.losses[Fight::Attacker]);
}

TEST_F(FightTest, OthersWatchItWithoutTheVictorsGains) {
    // A fight travels as JSON in base64, and an empty reward means that the viewer is shown no
    // gains.
    const auto gainsIn = [](const Json::Value& fight) { return fromJsonText(fromBase64(fight.asString()))["reward"].asString(); };
    const auto fight = [&](const std::string& uid, const char* action, const Json::Value& params) {
        return server.act(uid, action, params)["data"];
    };
    EXPECT_NE(
        gainsIn(fight(knownPlayer, "InstanceBattleAction", object({{"targetPVEId", "Troop-11"}, {"isShow", true}}))["战斗过程"]),
        "");
    EXPECT_EQ(gainsIn(fight(knownPlayer, "InstanceRaidersAction",
                            object({{"targetPVEId", "Troop-11"}, {"isShowRaider", true}}))["raider"]),
              "");

    // Makes the known player an easy victim: no protection, one soldier per hero and empty
    // barracks to refill them from. The rival's victory then has a reward to show, which the
    // report in the victim's mail must lack.
    server.edit([](Player& player) {
        player["protecedTime"] = player["soldier"] = 0;
        for (const Record& hero : player.items("PHero")) hero["soldier"] = 1;
    });
    EXPECT_NE(gainsIn(fight("rival-30", "PlayerForeignBattleAction", object({{"targetPVPUid", knownPlayer}}))["战斗过程"]), "");
    server.edit([&](Player& player) { EXPECT_EQ(gainsIn(keptFight(player.items("PReceiveMail").back().text("reportId"))), ""); });
}

TEST_F(FightTest, AFirstVictoryIsWatchedHoweverManyFightsHaveFollowed) {
    const Json::Value target = object({{"targetPVEId", "Troop-11"}, {"isShowRaider", true}});
    server.act(knownPlayer, "InstanceBattleAction", object({{"targetPVEId", "Troop-11"}}));
    const Json::Value victory = server.act(knownPlayer, "InstanceRaidersAction", target)["data"]["raider"];
    // So many later fights would push the victory out of a store that kept only the latest ones.
    server.edit([](Player&) {
        for (int fight = 0; fight < 200; ++fight) keepFight({});
    });
    EXPECT_EQ(server.act(knownPlayer, "InstanceRaidersAction", target)["data"]["raider"], victory);
}

TEST_F(FightTest, HeroesFightWithTheirLordsTitleAndWithTheGemsInAllTheyWear) {
    server.edit([](Player& player) {
        // Sets the title's two bonuses and returns the first troop of the line-up, which is the
        // same hero in both calls.
        const auto leader = [&](double attack, double defence) {
            player["attackAddition"] = attack;
            player["defenseAddition"] = defence;
            return sideOf(player).troops.front();
        };
        const Troop plain = leader(0, 0);
        for (int part : {0, 3}) {
            const Json::Value gems = list({"", "", "", gemId(4, 1), gemId(8, part)});
            // Gems count from every piece worn, here parts 0 and 3, and empty slots add nothing.
            player.item("PHero", plain.heroUid)["equips"][part] = player.addItem("PEquip", object({{"inlayItems", gems}})).uid();
        }
        const Troop raised = leader(0.5, 0.25);
        for (const auto kind : {&Troop::plain, &Troop::tactic, &Troop::stratagem}) {
            EXPECT_DOUBLE_EQ((raised.*kind).attack, (plain.*kind).attack * 1.5);
            EXPECT_DOUBLE_EQ((raised.*kind).defence, (plain.*kind).defence * 1.25);
        }
        // Effects of the same name are added up to one share each, 15 and 40.
        EXPECT_THAT(raised.gems, testing::ElementsAre(testing::Pair("dizzi", 3 + 12), testing::Pair("freeDizzi", 20 + 20)));
    });
}

TEST_F(FightTest, EachGemHelpsItsBearerOrWardsOffWhatTheEnemysDoes) {
    using Gems = std::map<std::string, Number>;
    const struct {
        const char *skill, *gem;
        // A gem that wards something off can only show its worth if the enemy brings that effect,
        // so these cases arm him with it.
        Gems enemysGems;
    } cases[] = {
        {"", "disordered", {}},
        {"", "dizzi", {}},
        {"", "sleep", {}},
        {"Skill-5", "reduceAnger", {}},
        {"Skill-8", "reduceInvincible", {}},
        {"", "reduceNormalAtk", {}},
        {"Skill-5", "reduceTacAtk", {}},
        {"Skill-5", "reduceTacDef", {}},
        {"Skill-4", "reduceMagicAtk", {}},
        {"Skill-4", "reduceMagicDef", {}},
        {"", "atk", {}},
        {"", "addHp", {}},
        {"", "freeDisordered", {{"disordered", 50}}},
        {"", "freeDizzi", {{"dizzi", 50}}},
        {"", "freeSleep", {{"sleep", 50}}},
        {"Skill-5", "freeEduceanger", {{"reduceAnger", 50}}},
        {"Skill-10", "freeDisordered", {}},  // which confuses, too
    };
    server.edit([&](Player&) {
        for (const auto& [skill, gem, enemysGems] : cases) {
            // Returns how many more soldiers the enemy loses than the gems' bearers, summed over
            // five seeds. Both sides use the same skill and the seeds repeat, so the gem is all
            // that differs between the two calls compared.
            const auto leadWith = [&](const Gems& gems) {
                Number lead = 0;
                for (int seed = 0; seed < 5; ++seed) {
                    Side left = army("蜀", 1), right = army("魏", 1);
                    for (Troop& troop : left.troops) troop.skillId = skill, troop.gems = gems;
                    for (Troop& troop : right.troops) troop.skillId = skill, troop.gems = enemysGems;
                    const auto [lost, beaten] = computeFight(left, right, seed).losses;
                    lead += beaten - lost;
                }
                return lead;
            };
            EXPECT_GT(leadWith({{gem, 50}}), leadWith({})) << gem << " " << skill;
        }
    });
}

TEST_F(FightTest, SevenOfTheBestGemsDoNoMoreThanAWholeShare) {
    server.edit([](Player&) {
        for (const char* gem : {"dizzi", "reduceAnger", "reduceNormalAtk", "reduceTacDef", "addHp"}) {
            const auto fightsWith = [&](Number share) {
                Side left = army("蜀", 1), right = army("魏", 1);
                for (Troop& troop : left.troops) troop.skillId = "Skill-5", troop.gems = {{gem, share}};
                // The enemy's wards take part as well, so a share above 100 must not make up for
                // them either.
                for (Troop& troop : right.troops) troop.gems = {{"freeDizzi", 50}, {"freeEduceanger", 50}};
                std::string fights;
                for (int seed = 0; seed < 10; ++seed) fights += computeFight(left, right, seed).text();
                return fights;
            };
            // Seven gems of 15 make 105, which must act exactly like 100. Comparing inside
            // EXPECT_TRUE keeps the text of ten fights out of a failure message.
            EXPECT_TRUE(fightsWith(7 * 15) == fightsWith(100)) << gem;
        }
    });
}

}  // namespace
}  // namespace practice
