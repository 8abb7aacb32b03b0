// What every request of the city's economy has to bear.
#include "game/model/user/XCUserProfile.h"
#include "tests/game/CityFixture.h"

namespace {

// One request and the way to it: the window is opened by name, then the taps follow in order.
// Those before the last only pick a tab, a side or an amount.
struct Errand {
    const char* action;
    const char* window;
    std::vector<const char*> taps;  // the last one sends
};
// Gives each case its action as a name, through PrintToStringParamName; a test name may hold only
// letters, digits and underscores.
void PrintTo(const Errand& errand, std::ostream* out) { *out << errand.action; }

const Errand errands[] = {
    {"RemainsTaxesAction", "XUIRemainsController", {"buttonTexesClicked"}},
    {"ForceCoinAction", "XUIRemainsController", {"buttonTenTimesForeTexesClicked"}},
    {"GainSalaryAction", "XUIRemainsController", {"爵位", "buttonGainSalaryClicked"}},
    {"FireSlaveAction", "XUIRemainsController", {"俘虏", "buttonDeleteSlaveClicked"}},
    {"CropDealAction", "XUITradeContoller", {"buttonSellCropMaxClicked", "buttonSellCropClicked"}},
    {"CollectFreeSoldierAction", "XUISoldierController", {"buttonFreeSoldierLevyClicked"}},
    {"TriggerEventAction", "XUIFarmHouseContoller", {"buttonObserveClicked"}},
    {"GoodsProductionAction", "XUIWorkshopController", {"btnProductClick"}},
    {"GoodsSellAction", "XUIWorkshopController", {"btnSellOutClick"}},
    {"GoodsExchangeAction", "XUIWorkshopController", {"changeButtonClicked", "btnExchangeClick"}},
    {"BuyTokenAction", "XUIBuyTokenCtrl", {"btnBuyClick"}},
    {"BuyEdictAction", "XUIBuyEdictCtrl", {"btnBuyClick"}},
};

struct EconomyInTrouble : CityTest, testing::WithParamInterface<Errand> {
    void run() {
        if (window()) closeWindow();
        openByName(GetParam().window);
        for (const char* name : GetParam().taps) {
            // Overwritten at each tap, so what stays is the purse just before the sending one.
            purseBefore = purse();
            tap(name);
        }
    }
    static std::array<int, 3> purse() { return {profile()->getCoin(), profile()->getGold(), profile()->getCrop()}; }

    std::array<int, 3> purseBefore{};  // the last tap
};

TEST_P(EconomyInTrouble, BearsARefusalASecondTapTheCoverAndAnEmptyAnswer) {
    const std::string action = GetParam().action;
    refuseNext(action, "不行");
    run();
    EXPECT_EQ(told(), "不行");
    EXPECT_EQ(risen(), "");
    EXPECT_EQ(purse(), purseBefore);
    EXPECT_FALSE(isWaiting());

    hold(action);
    run();
    // Comes while the first request is held and must not send another: the count of 2 below is the
    // refused request and the held one.
    tapBlindly(GetParam().taps.back());
    pass(1);
    // The answer is released only after this, so it arrives when the window that asked is no
    // longer there.
    goToCover();
    release(action);
    pass(3);
    EXPECT_EQ(sent(action).size(), 2u);
    EXPECT_EQ(risen(), "");
    EXPECT_FALSE(isWaiting());

    // The server has carried that one out: salary, trading limit and stock have to come back.
    passMidnight();
    logIn();
    // An answer without contents has only to be survived; no expectation follows. The goods are
    // refilled, since without stock there is nothing to sell.
    server.setAnswer(action, "{}");
    edit([](practice::Player& player) { player.items("PGoods").front()["number"] = 60; });
    run();
    pass(3);
}

INSTANTIATE_TEST_SUITE_P(Each, EconomyInTrouble, testing::ValuesIn(errands), testing::PrintToStringParamName());

}  // namespace
