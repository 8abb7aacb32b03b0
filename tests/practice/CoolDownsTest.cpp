/*
 * Checks how cool-downs lock an action, run out, are cleared for gold and add up. The first test
 * takes the names of the end and lock fields from the client's table, so a name on which the
 * server disagrees fails there. The others use the server's function or its actions and then read
 * the stored user. passTime counts in seconds, so passTime(60) lets one minute go by.
 */
#include "tests/practice/PracticeFixture.h"

// The client's table: the two sides must agree on every name.
#include "game/model/user/CoolDowns.h"

namespace practice {
namespace {

struct CoolDownsTest : PracticeServerTest {
    Json::Value levelUp(bool pays = false) {
        return send("BuildingLevelUpAction", object({{"pBuildingUid", "building-3"}, {"isClearTime", pays}}));
    }
    Json::Value clear(const char* name, int index = 0) {
        return send("UserTimeQueuesClearedAction", object({{"propertyName", name}, {"buildingIndex", index}}));
    }
};

TEST_F(CoolDownsTest, EveryKindRunsOutOrIsClearedAtThePanelsPrice) {
    for (const ::CoolDown& kind : coolDowns) {
        SCOPED_TRACE(kind.end);
        const bool isQueue = std::string(kind.end).starts_with("building");
        // Building queues are stored as lists with one entry per queue, other kinds as single
        // values. Wrapping the value lets the same checks serve both.
        const auto asField = [&](const Json::Value& value) { return isQueue ? list({value}) : value; };
        const auto lockFor = [&](Number time) {
            server.edit([&](Player& player) {
                player[kind.end] = asField(now() + time);
                player[kind.lock] = asField(true);
                player["gold"] = 3;
            });
        };
        lockFor(3 * minute);
        EXPECT_EQ(clear(kind.end)["message"], "元宝不足");
        // The price is one gold per minute left and one more. Three minutes cost 4, too much for
        // the 3 gold at hand; after this minute, two are left and cost exactly 3.
        server.passTime(60);
        EXPECT_EQ(send("UserTimeQueuesCheckAction")["data"]["user"][kind.lock], asField(true));
        const Json::Value cleared = clear(kind.end)["data"]["user"];
        EXPECT_EQ(cleared["gold"], 0);
        EXPECT_EQ(cleared[kind.lock], asField(false));

        // With exactly the whole minute gone, the check alone must open the lock, without any
        // payment.
        lockFor(minute);
        server.passTime(60);
        send("UserTimeQueuesCheckAction");
        EXPECT_EQ(server.get(std::string("user.") + kind.lock), asField(false));
    }
    // Gold is a field of the user but no cool-down, so it must not be cleared by name. The queue
    // list was left with a single entry by the loop, so index 1 lies past its end.
    EXPECT_EQ(clear("gold")["code"], 500);
    EXPECT_EQ(clear("buildingFreeQueues", 1)["code"], 500);
}

TEST_F(CoolDownsTest, UsesAddUpUntilTheyPassTheLimit) {
    // Each use adds 10 minutes, and the lock closes once more than 20 are waiting. Two uses make
    // exactly 20 and stay open; a minute later 19 are left, and the third makes 29.
    const auto use = [&] { server.edit([](Player& player) { useCoolDown(player, CoolDown::Taxes, 10 * minute, 20 * minute); }); };
    use();
    use();
    EXPECT_EQ(server.get("user.remainsTaxesLocked"), false);
    server.passTime(60);
    use();
    EXPECT_EQ(server.get("user.remainsTaxesLocked"), true);
    EXPECT_EQ(server.get("user.remainsTaxesCD"), noon + 30 * minute);

    // One minute is left now, yet the lock holds until the end time itself. After that, a new use
    // counts from the present and not from the old end.
    server.passTime(28 * 60);  // far below the limit again
    use();
    EXPECT_THAT(server.takeReports(), testing::ElementsAre(testing::HasSubstr("冷却时间未到")));
    server.passTime(3600);
    use();
    EXPECT_EQ(server.get("user.remainsTaxesLocked"), false);
    EXPECT_EQ(server.get("user.remainsTaxesCD"), server.now() + 10 * minute);
}

TEST_F(CoolDownsTest, TheLastUseOfADayWaitsForAnEarlierOneButStartsNone) {
    const struct {
        std::string action, uses;
        int usesADay;
        std::string end, lock;
        Json::Value params;
    } cases[] = {{"RemainsTaxesAction", "taxesdTimes", 12, "remainsTaxesCD", "remainsTaxesLocked", {}},
                 {"TriggerEventAction", "eventTimes", 10, "eventPeopleCDTime", "eventPeopleLocked", object({{"eventType", 2}})},
                 {"GoodsProductionAction", "productionGoodsTimes", 20, "goodsProductionCD", "goodsProductionLocked",
                  object({{"goodsId", "Goods-1"}})}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.action);
        // Leaves two uses for the day, for example 10 of 12 made. The first starts a wait of 10
        // minutes; the lock is then set by hand, as one use does not close it.
        server.set("user." + each.uses, each.usesADay - 2);
        send(each.action, each.params);
        EXPECT_EQ(server.get("user." + each.end), server.now() + 10 * minute);
        server.set("user." + each.lock, true);
        EXPECT_EQ(send(each.action, each.params)["message"], "冷却时间未到");
        server.passTime(600);
        send(each.action, each.params);
        EXPECT_EQ(server.get("user." + each.uses), each.usesADay);
        // The old end has just been reached, so it equals the present time only if the last use
        // added nothing.
        EXPECT_EQ(server.get("user." + each.end), server.now());
    }
}

TEST_F(CoolDownsTest, LevelUpsCostCoinAndFillTheQueues) {
    // With a limit of 0 any building time closes its queue at once, and without VIP queues just
    // two remain. The third level-up therefore finds no queue.
    server.set("definitions.buildingDefinition.buildingQueuesMaxTime", 0);
    server.set("user.isVipAlive", false);
    server.set("user.buildingVipQueues", list());
    const Data before(server.get("user")), building(server.get("items.building-3"));
    const Json::Value first = levelUp()["data"];
    EXPECT_EQ(first["user"]["coin"], before.number("coin") - building.number("levelUpCoin"));
    EXPECT_EQ(first["user"]["buildingFreeQueuesLocked"], list({true, false}));
    EXPECT_EQ(levelUp()["data"]["user"]["buildingFreeQueuesLocked"], list({true, true}));
    EXPECT_EQ(levelUp()["code"], 500);

    // Paying works although both queues are locked. The level has risen by 3: twice through the
    // queues and once for gold.
    const Json::Value paid = levelUp(true)["data"];
    EXPECT_EQ(paid["user"]["gold"], before.number("gold") - building.number("levelUpTime") / minute - 1);
    EXPECT_EQ(paid["items"]["updated"][0]["level"], building.number("level") + 3);
    EXPECT_EQ(send("BuildingLevelUpAction", object({{"pBuildingUid", "hero-1"}}))["code"], 500);
}

}  // namespace
}  // namespace practice
