#include "tests/game/scene/battle/BattleFixture.h"

TEST_F(BattleTest, KeptFightIsWatchedOverTheCity) {
    std::string uid;
    edit([&](practice::Player& player) { uid = keepFight(attack(player, army("黄巾", 0, 1, 5))); });
    XBattleEntry::enterBattleFromAnyWhereToViewBattle(uid);
    waitUntil([&] { return !battle()->getGroups().empty(); });
    for (int i = 0; i < 12; ++i) {
        pass(i < 3 ? 0.5f : 1.7f);
        picture("fight " + std::to_string(10 + i));
    }
    playToResult();
    tap("btnCloseClick");
    EXPECT_EQ(sceneType(), XSceneType::Home);
}
