/*
 * Buys tokens for gold and edicts for tokens through the panels that the player uses. The offer is
 * read back from two labels as one text such as "12 for 240", so number and price are checked
 * together. Afterwards the profile and the requests that reached the server show what was really
 * bought.
 */
#include "game/request/session/AfterLoginActions.h"
#include "game/ui/common/purchase/XUIPurchasePanel.h"
#include "game/ui/common/registry/XTalentManager.h"
#include "tests/game/CityFixture.h"

namespace {

class PurchaseTest : public CityTest {
protected:
    std::string offer() const { return text("buyNumLabel") + " for " + text("buyGoldNumLabel"); }
};

// With 1000 gold, 95 tokens leave room for 5 more, and so do 195 once the token search is open;
// 120 tokens without it leave none. With 35 gold at a price of 10 the purse sets the limit, 3 for
// 30.
TEST_F(PurchaseTest, TokensAreOfferedAsFarAsPurseAndCapAllow) {
    constexpr struct {
        int tokens, gold, price;
        bool paysSearches;
        const char *first, *most, *refusal;
    } cases[] = {
        {95, 1000, 10, false, "1 for 10", "5 for 50", nullptr},
        {20, 35, 10, false, "1 for 10", "3 for 30", nullptr},
        {195, 1000, 10, true, "1 for 10", "5 for 50", nullptr},
        {20, 5, 10, false, "0 for 0", "0 for 0", "元宝不足，购买军令失败"},
        {120, 1000, 10, false, "0 for 0", "0 for 0", ""},
        {20, 1000, 0, false, "0 for 0", "0 for 0", ""},
    };
    server.set("definitions.userProfileDefinition.isSearchGoldOrToken", false);
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << each.tokens << " tokens, " << each.gold << " gold, price " << each.price);
        server.set("user.token", each.tokens);
        server.set("user.gold", each.gold);
        server.set("definitions.userProfileDefinition.isOpenTokenSearch", each.paysSearches);
        set("definitions.userProfileDefinition.tokenPrice", each.price);
        openByName("XUIBuyTokenCtrl");
        EXPECT_EQ(offer(), each.first);
        tap("btnMaxClick");
        EXPECT_EQ(offer(), each.most);
        // A null refusal marks an offer that could be bought. It is not tapped, because the test
        // ends by proving that no purchase was sent.
        if (each.refusal) {
            tap("btnBuyClick");
            EXPECT_EQ(told(), each.refusal);
        }
        closeWindow();
    }
    EXPECT_THAT(sent("BuyTokenAction"), IsEmpty());
}

TEST_F(PurchaseTest, TokensAreBoughtAndComeBackByThemselves) {
    set("user.token", 36);
    const int gold = profile()->getGold();
    openByName("XUIBuyTokenCtrl");
    EXPECT_THAT(text("labelShow"), HasSubstr("每30分钟"));
    slideTo(12);
    picture("buy tokens");
    // The price doubles while the panel is open. The sync brings it to the client, and the 12
    // already chosen must now read 240.
    server.set("definitions.userProfileDefinition.tokenPrice", 20);
    XSyncGlobalUpdateAction::create()->send();
    settle();
    EXPECT_EQ(offer(), "12 for 240") << "he reads what he will be charged";
    refuseNext("BuyTokenAction");
    tap("btnBuyClick");
    EXPECT_EQ(told(), "refused");
    tap("btnBuyClick");
    EXPECT_EQ(risen(), "购买成功");
    EXPECT_FALSE(window<XUIPurchasePanel>());
    EXPECT_EQ(profile()->getToken(), 48);
    EXPECT_EQ(profile()->getGold(), gold - 240);

    // The hour passes at 30 minutes a token and brings two, from 48 to 50. The spacing grows to 90
    // minutes only afterwards.
    moveClock(3600);
    set("definitions.userProfileDefinition.tokenSpacing", 5'400'000);
    EXPECT_EQ(profile()->getToken(), 50);
    openByName("XUIBuyTokenCtrl");
    EXPECT_THAT(text("labelShow"), HasSubstr("每1小时"));
}

TEST_F(PurchaseTest, EdictsCostTokensAndTheCommissionsHearOfThem) {
    struct Commissions : XLUIViewController {
        void refreshUI() override { ++refreshes; }
        int refreshes = 0;
    };
    const auto commissions = RefPtr<Commissions>::adopt(new Commissions);
    XTalentManager::sharedManager()->setTalentTaskCtrl(commissions);
    set("user.token", 23);
    const int edicts = profile()->getTalentEdict();
    openByName("XUIBuyEdictCtrl");
    tap("btnMaxClick");
    // An edict costs 5 tokens, so 23 pay for 4. The 3 that are left make the second purchase fail.
    EXPECT_EQ(offer(), "4 for 20");
    picture("buy edicts");
    tap("btnBuyClick");
    EXPECT_EQ(profile()->getTalentEdict(), edicts + 4);
    EXPECT_EQ(commissions->refreshes, 1);

    openByName("XUIBuyEdictCtrl");
    tap("btnBuyClick");
    EXPECT_EQ(told(), "军令不足，购买诏书失败");
}

}  // namespace
