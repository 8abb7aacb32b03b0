/*
 * Checks the text of the offer made to new players: it comes and goes with the settings, and the
 * place one has scrolled to is kept until the published text itself changes. The tests set the
 * start of the role one day back on the practice server and then change settings under a window
 * that is already open. The window has to follow them without being opened again.
 */
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"
#include "xlib/list/XLScrollView.h"

namespace {

using NewPlayerOfferTest = CityTest;

TEST_F(NewPlayerOfferTest, ItFollowsTheSettings) {
    edit([](practice::Player& player) { player["newPlayerRoleStartTime"] = practice::now() - practice::day; });
    openByName("XUIDayActivity");
    for (const bool isOpen : {false, true, false}) {
        for (const char* currency : {"Xuanbi", "Golad"})
            set(std::string("definitions.userProfileDefinition.initNewUserDouble") + currency + "Open", isOpen);
        EXPECT_EQ(sees("labelDl"), isOpen);
        EXPECT_EQ(text("container").starts_with("新主公双倍充值还剩"), isOpen) << text("container");
    }
}

TEST_F(NewPlayerOfferTest, OnlyANewTextBeginsAtItsTop) {
    set("definitions.userProfileDefinition.initNewUserDoubleGoladOpen", true);
    // The offer runs seven days: one was gone at the start and an hour passes below, so 5 days
    // 23:00 remain, which reads 22:59 a moment later. XUINewHand has no such heading and begins
    // with the published text.
    const struct {
        const char *panel, *key, *beginning;
    } cases[] = {{"XUIDayActivity", "describe_everyDayActivity", "新主公双倍充值还剩5天22:59"},
                 {"XUINewHand", "describe_everyNewHand", "旧文"}};
    for (const auto& [panel, key, beginning] : cases) {
        SCOPED_TRACE(panel);
        edit([](practice::Player& player) { player["newPlayerRoleStartTime"] = practice::now() - practice::day; });
        const auto publish = [&, key = key](std::string line) {
            std::string text;
            for (int lines = 0; lines < 40; ++lines) text += line + "<br/>";
            set(std::string("definitions.publicDefinition.") + key, practice::toBase64(text));
        };
        const auto place = [this] { return find<XLScrollView>()->getContentOffset(); };
        publish("旧文");
        openByName(panel);
        const Vec2 top = place();
        drag("container", {0, 90});
        const Vec2 reading = place();
        // Without a real shift here, the equality after the refresh would prove nothing.
        ASSERT_NE(reading, top);
        moveClock(3600);
        set("definitions.userProfileDefinition.tokenPrice", 20);
        EXPECT_EQ(place(), reading);
        EXPECT_THAT(text("container"), testing::StartsWith(beginning));
        publish("新文");
        EXPECT_TRUE(sees("新文"));
        EXPECT_EQ(place(), top);
        closeWindow();
    }
}

}  // namespace
