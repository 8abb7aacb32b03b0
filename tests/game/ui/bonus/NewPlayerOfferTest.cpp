#include "game/request/session/AfterLoginActions.h"
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"

namespace {

using NewPlayerOfferTest = CityTest;

TEST_F(NewPlayerOfferTest, ItFollowsTheSettings) {
    edit([](practice::Player& player) { player["newPlayerRoleStartTime"] = practice::now() - practice::day; });
    openByName("XUIDayActivity");
    for (const bool isOpen : {false, true, false}) {
        for (const char* currency : {"Xuanbi", "Golad"})
            server.set(std::string("definitions.userProfileDefinition.initNewUserDouble") + currency + "Open", isOpen);
        XSyncGlobalUpdateAction::create()->send();  // as the game does regularly
        pass(1);
        EXPECT_EQ(sees("labelDl"), isOpen);
        EXPECT_EQ(text("container").starts_with("新主公双倍充值还剩"), isOpen) << text("container");
    }
}

}  // namespace
