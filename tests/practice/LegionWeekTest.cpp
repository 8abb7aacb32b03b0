// What the legions do once a week. The first day is a Friday.
#include "practice/legion/Legions.h"
#include "tests/practice/PracticeFixture.h"

namespace practice {
namespace {

struct LegionWeekTest : PracticeServerTest {
    void passDays(int days) { server.passTime(days * static_cast<double>(day / second)); }
    // Follows the uid stored in the city under this key to the legion's own record and gives its
    // name.
    std::string legionAt(const char* place) {
        std::string name;
        server.edit([&](Player&) { name = Legion(shared(shared("City-4").text(place))).name(); });
        return name;
    }
};

TEST_F(LegionWeekTest, ALegionFightsOneWar) {
    server.edit([](Player& player) { legionNamed("桃园盟").enlist(player, Office::Leader); });
    const auto page = [this] { return send("AllianceWarUIRequestAction")["data"]["争霸界面"]; };
    EXPECT_EQ(send("AllianceWarMatchAction")["code"], 200);
    // From Friday to Saturday the week is the same and both buttons are off. Two more days lead to
    // Monday, when a new week allows another war.
    passDays(1);
    EXPECT_FALSE(page()["匹配按钮状态"].asBool() || page()["请愿按钮"].asBool());
    EXPECT_EQ(send("AllianceWarMatchAction")["message"], "军团每周只能争霸一次");
    passDays(2);
    EXPECT_TRUE(page()["匹配按钮状态"].asBool() && page()["请愿按钮"].asBool());
    EXPECT_EQ(send("AllianceWarMatchAction")["code"], 200);
}

TEST_F(LegionWeekTest, XiangyangIsBesiegedByWhoDoesNotHoldIt) {
    EXPECT_EQ(legionAt("attacker") + legionAt("holder"), "解烦营桃园盟");
    // Each round lasts two weeks: the first must bring a new battle, the second shows who attacks
    // the holder set by hand.
    for (const char* holder : {"解烦营", "桃园盟", "虎豹骑"}) {
        const std::string battle = server.get("shared.City-4.lastBattle").asString();
        passDays(7);
        EXPECT_NE(server.get("shared.City-4.lastBattle").asString(), battle) << "nobody has come to the last siege";
        // Without attacker and defender the next siege has to choose its sides anew, with this
        // holder in place.
        server.edit([&](Player&) {
            for (const char* key : {"attacker", "defender"}) shared("City-4").edit().removeMember(key);
            shared("City-4")["holder"] = legionNamed(holder).uid();
        });
        passDays(7);
        // 解烦营 attacks unless it holds the city itself; then 桃园盟 takes its place.
        EXPECT_EQ(legionAt("attacker"), std::string(holder) == "解烦营" ? "桃园盟" : "解烦营");
        EXPECT_TRUE(server.get("shared.City-4.battleTime").isNull());
    }

    // The holder is now 虎豹骑, so 解烦营 would attack again. Without members it must be passed over.
    server.edit([](Player&) {
        for (Player* member : legionNamed("解烦营").members()) leaveLegion(*member);
    });
    passDays(7);
    EXPECT_EQ(legionAt("attacker"), "桃园盟");
}

TEST_F(LegionWeekTest, WhoDefendsXiangyangOnAMondaySeesTheBattle) {
    server.edit([](Player& player) { legionNamed("桃园盟").enlist(player); });
    const Json::Value city = object({{"cityId", "City-4"}});
    // The rest of Friday and two whole days end at the very start of Monday.
    server.passTime(server.secondsToMidnight() + static_cast<double>(2 * day / second));
    EXPECT_TRUE(send("CityViewAction", city)["data"]["城市信息"]["是否能进入战场"].asBool());
    EXPECT_TRUE(send("AllianceTogetherAction", city)["data"]["isSaveAsBattle"].asBool());
    // A little over two minutes later the battle must still be open to him.
    server.passTime(121);
    EXPECT_TRUE(send("AllianceTogetherAction", city)["data"]["isSaveAsBattle"].asBool());
    EXPECT_EQ(send("AllianceBattleTestAction")["code"], 200);
}

}  // namespace
}  // namespace practice
