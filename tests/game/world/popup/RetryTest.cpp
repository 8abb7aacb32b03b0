/*
 * Opens each listed window twice, first with its server action answered and then with that action
 * refused, and compares how many texts the window shows. The refused window must show another
 * number of texts, and a tap on its retry button must bring the full number back and remove the
 * button. The lord is made leader of a legion and two actions are sent beforehand, all before the
 * first window opens.
 */
#include "practice/legion/Legions.h"
#include "tests/game/CityFixture.h"

// Windows without tabs, which have only this way to ask again.
TEST_F(CityTest, WindowThatWasRefusedIsFilledByItsButton) {
    const std::pair<const char*, const char*> windows[] = {
        {"XUIVipBackgroundController", "VipShowAction"},
        {"XUIMyShortVipController", "ShortVipAddAction"},
        {"XUIRechargeOnceCtrl", "ChargeOnceAction"},
        {"XUINewMyGroupController", "GroupInfoAction"},
        {"XUINewNewAppStoreRechargeController", "GroupToolAction"},
        {"XUINewGroupSelectController", "GroupToolAction"},
        {"XUITalentTaskCtrl", "TalentTaskAction"},
        {"XUIJTTaskOfficerCtrl", "AllianceTaskAction"},
        {"XUIJTTaskListCtrl", "AllianceTaskListAction"},
    };
    edit([](practice::Player& player) { practice::legionNamed("桃园盟").enlist(player, practice::Office::Leader); });
    server.act(uid, "ShortVipAddAction", practice::object({{"type", 7}}));
    server.act(uid, "GroupSetAction", practice::object({{"type", 0}}));
    catchUp();
    for (const auto& [name, action] : windows) {
        SCOPED_TRACE(name);
        const auto countTexts = [this] {
            pass(1);  // countdowns show with their first tick
            return texts(window()->getXuiNode()).size();
        };
        const auto open = [&] {
            openByName(name);
            return countTexts();
        };
        const size_t whole = open();
        closeWindow();
        refuseNext(action);
        EXPECT_NE(open(), whole);
        picture(std::string("refused ") + name + " " + action);
        tap("retryClicked");
        // Counts the window that is already open, so the retry has to fill it in place.
        EXPECT_EQ(countTexts(), whole);
        EXPECT_FALSE(sees("retryClicked"));
        closeWindow();
    }
}
