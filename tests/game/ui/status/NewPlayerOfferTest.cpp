/*
 * Switches both currencies of the new players' offer off, on and off again, for a player who
 * started a day ago, and expects its label to follow.
 */
#include "practice/kit/Kit.h"
#include "tests/game/CityFixture.h"

TEST_F(CityTest, TheOfferForNewPlayersFollowsTheSettings) {
    edit([](practice::Player& player) { player["newPlayerRoleStartTime"] = practice::now() - practice::day; });
    for (const bool isOpen : {false, true, false}) {
        for (const char* currency : {"Xuanbi", "Golad"})
            set(std::string("definitions.userProfileDefinition.initNewUserDouble") + currency + "Open", isOpen);
        EXPECT_EQ(sees("labelDl"), isOpen);
        if (isOpen) picture("offer for new players");
    }
}
