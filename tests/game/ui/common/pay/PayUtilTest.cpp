/*
 * Plays a profile with known amounts and asks the check of each currency for exactly that amount
 * and for one more. The flag decides whether a lack is told: by a notice for coins and tokens, by
 * a confirm dialog for gold.
 */
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/world/popup/XNodeConfirm.h"
#include "tests/game/model/user/PlayerFixture.h"

namespace {

using PayUtilTest = PlayerTest;

TEST_F(PayUtilTest, EachCurrencyIsCheckedAndItsLackIsTold) {
    const struct {
        bool (XGamePayUtil::*isEnough)(int, bool);
        int owned;
        const char* message;
        size_t offers;
    } cases[] = {
        {&XGamePayUtil::isCoinEnougn, 20, "银币不足", 0},
        {&XGamePayUtil::isTokenEnough, 30, "军令不足", 0},
        {&XGamePayUtil::isGoldEnough, 10, "", 1},
    };
    XGamePayUtil* util = XGamePayUtil::sharedUtil();
    for (const auto& each : cases) {
        play("{'gold': 10, 'coin': 20, 'token': 30}");
        EXPECT_TRUE((util->*each.isEnough)(each.owned, true));
        EXPECT_FALSE((util->*each.isEnough)(each.owned + 1, false));
        EXPECT_EQ(told(), "");
        EXPECT_FALSE((util->*each.isEnough)(each.owned + 1, true));
        EXPECT_EQ(told(), each.message);
        EXPECT_EQ(shown<XNodeConfirm>().size(), each.offers);

        // Without a profile even a price of zero counts as too much.
        manager->setUserProfile(nullptr);
        EXPECT_FALSE((util->*each.isEnough)(0, false));
    }
}

}  // namespace
