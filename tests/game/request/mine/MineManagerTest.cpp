/*
 * Checks when the mine map opens and how its mines are looked up. enterMine() asks for the map and
 * opens the scene once it has come, request() only refreshes the data, and handleS() takes a map
 * out of an answer to something else. Lookups take a mine's number within the current zone, which
 * addZoneID() and minusZoneID() move.
 */
#include "game/request/XActionDefault.h"
#include "game/request/mine/XMineManager.h"
#include "tests/game/model/user/MainGameFixture.h"

#include <gmock/gmock.h>

namespace {

// Two zones, with mines 1 and 2 in zone 0 and another mine 1 in zone 1. The first mine has no
// alliance key, and the second has an empty owner.
constexpr const char* map = R"({"data": {"矿json": {"矿map": [
    {"区号": 0, "序号": 1, "矿级别": 2, "拥有者": "曹操", "拥有者等级": 40}, {"区号": 0, "序号": 2, "矿级别": 4, "拥有者": "", "拥有者军团": "魏"},
    {"区号": 1, "序号": 1, "矿级别": 9, "拥有者": "刘备"}]}}})";

struct MineManagerTest : MainGameTest {
    XMineManager* mines = XMineManager::sharedManager();
};

TEST_F(MineManagerTest, MapOpensOnceItsMinesAreThere) {
    server.setAnswer("MineMapAction", map);
    // The first enterMine() runs into this fault. The wish to enter must end with it, or the later
    // request() would open the map by surprise.
    server.setFault("MineMapAction", {.text = "no"});
    mines->enterMine();
    pass(1);
    EXPECT_EQ(world->getCurType(), XSceneType::Home);
    mines->handleS(event("{'矿map': []}")->getData());  // a fight for a mine
    pass(1);
    EXPECT_EQ(world->getCurType(), XSceneType::Home);
    mines->request();  // for a mine's window, long after he was refused
    pass(1);
    EXPECT_EQ(world->getCurType(), XSceneType::Home);
    mines->enterMine();
    pass(1);
    EXPECT_EQ(world->getCurType(), XSceneType::Mine);
    change(XSceneType::Home);
    mines->request();
    pass(1);
    EXPECT_EQ(world->getCurType(), XSceneType::Home);
}

TEST_F(MineManagerTest, MineIsFoundByZoneAndNumber) {
    // The manager is shared, so mines from an earlier test are cleared first. A missing mine gives
    // null, or -1 for its picture.
    mines->handleS(event("{'矿map': []}")->getData());
    EXPECT_EQ(mines->getMineFast(1), nullptr);
    EXPECT_EQ(mines->getMineOwnerFast(1), nullptr);
    EXPECT_EQ(mines->getMineAction(1), -1);

    server.setAnswer("MineMapAction", map);
    mines->request();
    pass(1);
    EXPECT_EQ(mines->getMineZoneByID(0)->count(), 2);
    EXPECT_EQ(mines->getMineZoneByID(2)->count(), 0);
    EXPECT_STREQ(mines->getMineOwnerFast(1)->getCString(), "曹操");
    EXPECT_EQ(mines->getMineOwnerLvFast(1), 40);
    EXPECT_EQ(mines->getMineAllianceFast(1), nullptr);
    EXPECT_STREQ(mines->getMineAllianceFast(2)->getCString(), "魏");

    // One of two pictures, which the mine then keeps.
    const int first = mines->getMineAction(1), second = mines->getMineAction(2);
    EXPECT_THAT(first, testing::AnyOf(2, 3));
    EXPECT_THAT(second, testing::AnyOf(4, 5));
    // The choice of picture depends on the clock, so a fresh choice would now differ from the
    // first.
    ++milliseconds;  // the other picture's turn
    EXPECT_EQ(mines->getMineAction(1), first);
    mines->addZoneID();
    EXPECT_EQ(mines->getMineAction(1), 0);
    // The zone is moved back, as the shared manager would carry it into other tests.
    mines->minusZoneID();
}

}  // namespace
