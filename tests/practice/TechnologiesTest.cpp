/*
 * Measures how a legion's technologies change what its members earn. The player joins with the
 * technologies at a chosen level, the same actions are run, and the purses are compared before and
 * after. The second test instead changes the level while he is a member and reads his taxation
 * directly, with no request of his own in between.
 */
#include "practice/legion/Legions.h"
#include "tests/practice/PracticeFixture.h"

namespace practice {
namespace {

struct TechnologiesTest : PracticeServerTest {
    // All technologies stand at this level when he joins.
    void join(int level) {
        // Leaving first lets a test join several times. The levels are written before he enlists,
        // so his values are reckoned from the new ones.
        server.edit([&](Player& player) {
            leaveLegion(player);
            const Legion legion = legionNamed("桃园盟");
            for (Json::Value& technology : legion["technologies"]) technology["level"] = level;
            legion.enlist(player);
        });
    }
    Number taxation() { return server.get("user.taxation").asInt64(); }
};

TEST_F(TechnologiesTest, TaxesHarvestsAndCampaignsBringWhatTheTextsPromise) {
    const struct {
        const char *action, *purse;
        Json::Value params;
        // False marks gains that must stay the same. The campaign against Troop-8 appears twice:
        // its exploits rise, its coins do not.
        bool isRaised = true;
    } cases[] = {
        {"RemainsTaxesAction", "coin", {}},
        {"ForceCoinAction", "coin", object({{"isTenEvenForceCoin", true}})},
        {"CityGainsCoinAction", "coin", object({{"cityId", "City-4"}})},
        {"PlantSellAction", "crop", object({{"seedId", "ISeed-3"}, {"count", 1}, {"seedOrFruit", 1}})},
        {"InstanceBattleAction", "exploits", object({{"targetPVEId", "Troop-8"}})},
        {"PlayerForeignBattleAction", "prestige", object({{"targetPVPUid", "rival-06"}})},
        {"InstanceBattleAction", "coin", object({{"targetPVEId", "Troop-8"}}), false},
        {"GainSalaryAction", "coin", {}, false},
    };
    // Runs all cases at one level. What an earlier run has used up is put back first: the salary,
    // the rival's protection and the cities already collected from. Otherwise the second run would
    // gain nothing there.
    const auto gainsAt = [&](int level) {
        join(level);
        server.set("user.isHasGainSalary", false);
        server.set("user.protecedTime", 0, "rival-06");
        server.edit([](Player& player) { player.hidden().edit().removeMember("citiesCollected"); });
        std::vector<Number> gains;
        for (const auto& each : cases) {
            const std::string purse = std::string("user.") + each.purse;
            const Number before = server.get(purse).asInt64();
            server.act(knownPlayer, each.action, each.params);
            gains.push_back(server.get(purse).asInt64() - before);
        }
        return gains;
    };
    const std::vector<Number> plain = gainsAt(0), raised = gainsAt(50);
    // A gain of zero would satisfy the comparison at any level, so the plain gain must be
    // positive. Level 50 then adds one half: 100 becomes 150.
    for (size_t i = 0; i < std::size(cases); ++i) {
        EXPECT_GT(plain[i], 0) << cases[i].action;
        EXPECT_EQ(raised[i], cases[i].isRaised ? plain[i] * 3 / 2 : plain[i]) << cases[i].action << " " << cases[i].purse;
    }
}

TEST_F(TechnologiesTest, MembersReadWhatTheirTaxesYieldAsSoonAsItChanges) {
    const char* leader = "rival-25";
    const Number own = taxation();
    // Each level is worth one percent of his own taxation, so level 10 gives 110 percent.
    join(10);
    EXPECT_EQ(taxation(), own * 110 / 100);
    // Two technologies are raised by one level each, but the taxation goes from 110 to 111
    // percent: just one of them concerns taxes.
    server.act(leader, "AllianceTechLevelUpByGoldAction", object({{"techType", 0}}));
    server.act(leader, "AllianceTechLevelUpByGoldAction", object({{"techType", 1}}));
    EXPECT_EQ(taxation(), own * 111 / 100);
    // Once removed, he is back at exactly his own value, with nothing of the bonus left behind.
    server.act(leader, "AllianceDeleteMemberAction", object({{"allianceUid", "legion-1"}, {"deleteUid", knownPlayer}}));
    EXPECT_EQ(taxation(), own);
}

}  // namespace
}  // namespace practice
