/*
 * Looks up currencies by key in one table and writes amounts as text. The words and pictures go
 * through currencyOf, whose blank entry for an unknown key lets them return an empty text or null
 * without a check of their own. A second, shorter table links keys to the type numbers of the
 * priced panels.
 */
#include "game/ui/common/goods/Currency.h"

#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

#include <cmath>

static constexpr Currency currencies[] = {
    {premiumCurrency, "玄币", 825, 0, true},
    {"gold", "元宝", 292, 424, true},
    {"coin", "银币", 286, 420, true},
    {"crop", "粮草", 285, 434, true},
    {"exploits", "战功", 290, 421, true},
    {"token", "军令", 289, 422},
    {"pearl", "珍珠", 1170},
    {"purpleCrystal", "紫水晶", 374},
    {"orangeCrystal", "橙水晶", 372},
    {"prestige", "威望", 291},
};
// The order must match CurrencyType, since a position here is cast to the enum and a type is used
// as an index.
static constexpr std::string_view typeKeys[] = {premiumCurrency, "gold", "coin", "pearl"};

const Currency& currencyOf(std::string_view key) {
    // Static, because a reference to it is returned.
    static constexpr Currency unknown;
    const Currency* found = std::ranges::find(currencies, key, &Currency::key);
    return found == std::end(currencies) ? unknown : *found;
}

std::string mallCurrencyWord(std::string_view key) {
    const Currency& currency = currencyOf(key);
    return currency.isOfMall ? XLLocal::localized(currency.word) : "";
}

std::string resourceWord(std::string_view key) {
    const Currency& currency = currencyOf(key);
    // Having a goods picture is what makes a resource: "token" gets its word here but none from
    // mallCurrencyWord, and "￥" the other way round.
    return currency.goodsPicture ? XLLocal::localized(currency.word) : "";
}

static XLGraph* pictureIfAny(int number) { return number ? commonPicture(number) : nullptr; }

XLGraph* createPricePicture(std::string_view key) {
    XLGraph* picture = pictureIfAny(currencyOf(key).pricePicture);
    if (picture && key == "pearl") picture->setScale(0.5f);  // there is no small one
    return picture;
}

XLGraph* createResourcePicture(std::string_view key) { return pictureIfAny(currencyOf(key).goodsPicture); }

CurrencyType currencyTypeOf(std::string_view key) {
    const auto* found = std::ranges::find(typeKeys, key);
    return found == std::end(typeKeys) ? PremiumCurrency : static_cast<CurrencyType>(found - typeKeys);
}

std::string_view currencyKeyOf(int type) { return type >= 0 && type < std::ssize(typeKeys) ? typeKeys[type] : ""; }

std::string countText(const std::string& amount) {
    const int value = XLStringUtil::str2int(amount);
    return value % myriad == 0 ? XLLocal::localized_f("%d万", value / myriad) : amount;
}

std::string priceText(double amount) {
    constexpr double tiny = 1e-4;  // a factor may leave the whole price a little less
    // 49999.99999 becomes 50000 here and is written "5万".
    const double whole = std::floor(amount + tiny);
    const bool isRound = whole >= myriad && std::fmod(whole, myriad) == 0;
    // The fallback rounds the amount itself and not the floored one, so 12.6 gives "13".
    return isRound ? XLLocal::localized_f("%.0lf万", whole / myriad) : roundedText(amount);
}

std::string myriadsText(int amount) { return amount == 0 ? "0" : XLLocal::localized_f("%d万", amount / myriad); }

std::string shortAmountText(int amount) { return amount < myriad ? std::to_string(amount) : myriadsText(amount); }

std::string roundedText(double amount) { return XLLocal::localized_f("%.0lf", amount); }

double withoutFloatError(double value) {
    constexpr double precision = 1e6;
    return std::round(value * precision) / precision;
}

double discounted(double amount, float tenths) {
    // The tenths are corrected before they are multiplied: 7.1999998 on 50000 would give
    // 35999.999, and rounding the product to six decimals would keep that error. Corrected first,
    // it gives 36000.
    return tenths > 0 ? withoutFloatError(amount * withoutFloatError(tenths) / 10) : amount;
}
