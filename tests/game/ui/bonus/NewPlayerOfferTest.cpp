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
    edit([](practice::Player& player) { player["newPlayerRoleStartTime"] = practice::now() - practice::day; });
    for (const auto& [panel, key] :
         {std::pair{"XUIDayActivity", "describe_everyDayActivity"}, {"XUINewHand", "describe_everyNewHand"}}) {
        SCOPED_TRACE(panel);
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
        ASSERT_NE(reading, top);
        pass(2);
        set("definitions.userProfileDefinition.tokenPrice", 20);
        EXPECT_EQ(place(), reading);
        publish("新文");
        EXPECT_TRUE(sees("新文"));
        EXPECT_EQ(place(), top);
        closeWindow();
    }
}

}  // namespace
