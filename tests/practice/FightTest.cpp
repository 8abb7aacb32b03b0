#include "practice/battle/Fight.h"

#include "tests/practice/PracticeFixture.h"

namespace practice {
namespace {

struct FightTest : PracticeServerTest {
    static Side army(const std::string& name, double strength) {
        Side side;
        side.name = name;
        for (int position : {3, 1, 5, 8, 7})
            side.troops.push_back(plainTroop(position, name, "Army-" + std::to_string(4 * position),
                                             "Skill-" + std::to_string(position), 30, strength));
        return side;
    }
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
            for (int seed = 0; seed < 50; ++seed) wins += computeFight(army("蜀", strength), army("魏", 1), seed).isWon();
            return wins;
        };
        EXPECT_GE(winsOf(1.15), 45);
        EXPECT_LE(winsOf(0.85), 5);
        EXPECT_GT(winsOf(1), 25);  // he strikes first
        EXPECT_LT(winsOf(1), 50);
        EXPECT_EQ(computeFight(army("蜀", 1), army("魏", 1), 7).text(), computeFight(army("蜀", 1), army("魏", 1), 7).text());
    });
}

TEST_F(FightTest, HigherFirstStrikeBeginsAndTheLastRoundIsADraw) {
    server.edit([](Player&) {
        Side left = army("蜀", 1), right = army("魏", 1);
        right.firstStrike = 1;
        for (Side* side : {&left, &right})
            for (Troop& troop : side->troops)
                troop.plain.attack = troop.tactic.attack = troop.stratagem.attack = 0, troop.decrease = 75;
        const Fight fight = computeFight(left, right, 0);
        EXPECT_EQ(fight.result, Fight::Drawn);
        EXPECT_EQ(fight.process["firstName"], "魏");
        EXPECT_EQ(fight.process["fightCommands"][1]["atkerID"], 11);
        std::string drawingOrder;
        for (const Json::Value& hero : fight.process["fightHeros"][0]) drawingOrder += hero["station"].asString();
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
    ASSERT_GT(fight.losses[Fight::Attacker], 100);
    EXPECT_EQ(missingSoldiers(), fight.losses[Fight::Attacker] - 100);
    EXPECT_EQ(server.get("user.soldier").asInt64(), 0);
    EXPECT_EQ(server.get("user.token").asInt64(), tokens - 1);
    EXPECT_GT(server.get("user.battleCD").asInt64(), server.now());

    server.set("user.soldier", 9000);
    server.act(knownPlayer, "HeartbeatAction");
    EXPECT_EQ(missingSoldiers(), 0);
    EXPECT_EQ(server.get("user.soldier").asInt64(), 9100 - fight.losses[Fight::Attacker]);
}

TEST_F(FightTest, OthersWatchItWithoutTheVictorsGains) {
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
    server.edit([](Player&) {
        for (int fight = 0; fight < 200; ++fight) keepFight({});
    });
    EXPECT_EQ(server.act(knownPlayer, "InstanceRaidersAction", target)["data"]["raider"], victory);
}

}  // namespace
}  // namespace practice
