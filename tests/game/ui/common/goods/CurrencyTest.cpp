/*
 * Checks how prices are written and how a discount, given in tenths, lowers them: 7.2 leaves 72
 * percent, and 0 means no discount.
 */
#include "game/ui/common/goods/Currency.h"
#include "tests/game/GameFixture.h"

namespace {

using CurrencyTest = GameTest;  // texts are looked up in its configuration

TEST_F(CurrencyTest, RoundPricesAreShortAndAllOthersKeepEveryDigit) {
    // 万 is used only where no digit is lost: 10000 is "1万", but 25000 would need a fraction and
    // stays as it is.
    const std::pair<double, const char*> cases[] = {
        {0, "0"},
        {9999, "9999"},
        {10000, "1万"},
        {25000, "25000"},
        {10000000, "1000万"},
        {100000000, "10000万"},
        {99999999, "99999999"},
        {2147483647, "2147483647"},
        {discounted(100000000, 7.2f), "7200万"},
        {discounted(1000000010, 7.2f), "720000007"},
        {discounted(99, 0), "99"},
    };
    for (const auto& [price, text] : cases) EXPECT_EQ(priceText(price), text);
    // 2.3f lies slightly below 2.3, so a careless product could be cut to 22.
    EXPECT_EQ(static_cast<int>(discounted(100, 2.3f)), 23);  // gifts are rounded down
}

}  // namespace
