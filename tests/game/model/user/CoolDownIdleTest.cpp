/*
 * Checks the text of an idle cooldown: used and allowed times for the counted kinds, a fixed text
 * or none for the others.
 */
#include "game/model/user/CoolDownIdle.h"

#include "tests/game/model/user/PlayerFixture.h"

namespace {

using CoolDownIdleTest = PlayerTest;

TEST_F(CoolDownIdleTest, KindsCountTheirOwnUsesOrHaveAText) {
    XGlobalDefinition::readText(R"({"workShopDefinition": {"productionTimesMax": 6}})", true);
    // The production limit of 6 comes from the global definition, the other numbers from the
    // player.
    play("{'taxesdTimes': 1, 'taxesdMaxTimes': 2, 'gainTimes': 3, 'attrMaxGainTimes': 4, 'productionGoodsTimes': 5}");
    const std::pair<int, const char*> cases[] = {{0, "1/2"},     {1, "3/4"}, {4, "5/6"}, {7, "可战斗"},
                                                 {14, "可建设"}, {8, ""},    {99, ""}};
    for (const auto& [kind, text] : cases)
        EXPECT_EQ(isCounted(kind) ? usesOf(kind, profile()).getText() : idleTextOf(kind), text);
    EXPECT_EQ(usesOf(CoolDown::Taxes, nullptr).getText(), "0/0");
    // Takes the limit back out of the shared definition for later tests.
    XGlobalDefinition::readText("{}", true);
}

}  // namespace
