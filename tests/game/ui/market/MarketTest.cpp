/*
 * Checks the crop trade first as plain arithmetic on CropTrade, then through the market page with
 * its sliders and buttons. The page tests set limit and price, choose an amount, trade, and
 * compare labels with the messages and the profile. Amounts are bounded by stock, storage room,
 * coins and the day's limit, of which the black market ignores the last.
 */
#include "game/model/user/XCUserProfile.h"
#include "game/request/session/AfterLoginActions.h"
#include "game/ui/common/navigation/XUIControllerCreator.h"
#include "game/ui/market/CropTrade.h"
#include "tests/game/CityFixture.h"

#include <climits>

namespace {

// The first row has 250 crop to sell, room for 500, 600 left of the limit and coins for 1000 / 3 =
// 333, hence 250, 333, 333. In the second the limit leaves 600 but the black market fills the room
// of 1000. Overdrawn limits and stores give 0 instead of negative amounts, a price of 0 buys
// nothing, and a tiny price must not overflow the integer amount.
TEST(CropTrade, AmountsObeyLimitStoreAndPurse) {
    constexpr struct {
        CropTrade trade;
        float price;
        int sell, buy, black;
    } cases[] = {
        {{.coin = 1000, .crop = 250, .maxCrop = 750, .limit = 1000, .traded = 400}, 3, 250, 333, 333},
        {{.coin = 5000, .crop = 900, .maxCrop = 1900, .limit = 1000, .traded = 400}, 2, 600, 600, 1000},
        {{.coin = 5000, .crop = 900, .maxCrop = 800, .limit = 1000, .traded = 1200}, 2, 0, 0, 0},
        {{.coin = 5000, .crop = 10, .maxCrop = 800, .limit = 1000}, 0, 10, 0, 0},
        {{.coin = INT_MAX, .maxCrop = 800, .limit = 500}, 1e-30f, 0, 500, 800},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(&each - cases);
        EXPECT_EQ(each.trade.mostToSell(), each.sell);
        EXPECT_EQ(each.trade.mostToBuy(each.price), each.buy);
        EXPECT_EQ(each.trade.mostOnBlackMarket(each.price), each.black);
    }
}

using MarketTest = CityTest;

TEST_F(MarketTest, CropIsTradedUpToTheLimitAndBeyondItOnTheBlackMarket) {
    server.set("user.cropTradingLimit", 100);
    set("definitions.markeDefinition.cropPrice", 1.6);
    openFeature(XUIControllerCreator::CropTrade);
    // The sliders stand at 0, so none of the three buttons may send a request.
    for (const char* trade : {"buttonSellCropClicked", "buttonBuyCropClicked", "buttonBMBuyCropClicked"}) tap(trade);
    EXPECT_THAT(sent("CropDealAction"), IsEmpty());
    EXPECT_THAT(sent("CropBlackMarketBuyAction"), IsEmpty());

    slideTo(43, "sellCropSliderContainer");
    slideTo(43, "buyCropSliderContainer");
    // 43 * 1.6 = 68.8, which is rounded down for the seller and up for the buyer.
    EXPECT_EQ(text("labelSellCropMoney"), "68");
    EXPECT_EQ(text("labelBuyCropMoney"), "69");
    picture("market");
    tap("buttonBuyCropClicked");
    EXPECT_EQ(risen(), "银币-69\n粮草+43");
    tap("buttonSellCropClicked");
    EXPECT_EQ(risen(), "银币+68\n粮草-43");
    // Buying and selling share one limit: 43 + 43 = 86 are used and 14 of 100 are left. Selling
    // those brings the most that can be bought to 0.
    EXPECT_EQ(text("labelHasBuy"), "86");
    EXPECT_EQ(text("labelSellCrop"), "14");
    tap("buttonSellCropClicked");
    tap("buttonBuyCropMaxClicked");
    EXPECT_EQ(text("labelBuyCrop"), "0");

    tap("buttonBMMaxClicked");
    tap("buttonBMMinClicked");
    EXPECT_EQ(text("labelBMCrop"), "0");
    tap("buttonBMMaxClicked");
    // The refusal must keep the chosen amount, so that the next tap fills the store to its
    // maximum.
    refuseNext("CropBlackMarketBuyAction");
    tap("buttonBMBuyCropClicked");
    EXPECT_EQ(told(), "refused");
    tap("buttonBMBuyCropClicked");
    EXPECT_EQ(profile()->getCrop(), profile()->getAttrMaxCrop());
    EXPECT_EQ(text("labelBMCrop"), "0");
}

TEST_F(MarketTest, PricesMoveWhileThePageIsOpen) {
    openFeature(XUIControllerCreator::CropTrade);
    slideTo(100, "buyCropSliderContainer");
    EXPECT_EQ(text("labelCropPrice") + " " + text("labelCropBMPrice") + " " + text("labelBuyCropMoney"), "1.20 1.80 120");
    moveClock(3600);
    slideTo(100, "bMCropSliderContainer");
    EXPECT_EQ(text("labelCropPrice") + " " + text("labelBMMoney"), "1.20 180") << "the client has not heard of the new prices";
    // The trades still go through at the prices shown, 1.20 and 1.80. The later synchronisation
    // brings 1.60 and 2.40, and the amount of 100 that is still chosen is priced anew at 160.
    tap("buttonBuyCropClicked");
    EXPECT_THAT(risen(), HasSubstr("银币-120\n粮草+100"));
    tap("buttonBMBuyCropClicked");
    EXPECT_EQ(risen(), "银币-180\n粮草+100");
    XSyncGlobalUpdateAction::create()->execute();
    settle();
    EXPECT_EQ(text("labelCropPrice") + " " + text("labelCropBMPrice") + " " + text("labelBuyCropMoney"), "1.60 2.40 160");
}

}  // namespace
