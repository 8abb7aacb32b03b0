// What goods cost and consist of, by the server's keys ("gold", "￥"), and how amounts of it are written.
#pragma once

#include "xlib/widget/XLGraph.h"

inline constexpr std::string_view premiumCurrency = "￥";
inline constexpr int myriad = 10000;  // 万

struct Currency {
    std::string_view key;
    const char* word = "";
    int pricePicture = 0;
    int goodsPicture = 0;   // as large as an item's icon; only resources have one
    bool isOfMall = false;  // the others are known to the activities alone
};

// An unknown key has no word and no pictures.
const Currency& currencyOf(std::string_view key);
// Translated; empty for what the mall neither charges nor gives as a gift.
std::string mallCurrencyWord(std::string_view key);
// Translated; empty for what is no resource.
std::string resourceWord(std::string_view key);
// The small one that stands before a price, and the large one of a resource. Null when there is none.
XLGraph* createPricePicture(std::string_view key);
XLGraph* createResourcePicture(std::string_view key);

// The currencies as the priced panels know them. Any other counts as premium.
enum CurrencyType : int { PremiumCurrency, GoldCurrency, CoinCurrency, PearlCurrency };
CurrencyType currencyTypeOf(std::string_view key);
// Empty for a number that is no type.
std::string_view currencyKeyOf(int type);

// "5万" for every multiple of 10000, "0万" too. Any other amount stays as it is written.
std::string countText(const std::string& amount);
inline std::string countText(int amount) { return countText(std::to_string(amount)); }
// "5万" for the multiples from 10000 on; any other amount is rounded.
std::string priceText(double amount);
// "2万" for 25000: every amount but 0, and the remainder is dropped.
std::string myriadsText(int amount);
// "2万" for 25000 too, but only from 10000 on.
std::string shortAmountText(int amount);
// Rounded, and never shortened.
std::string roundedText(double amount);

// 7.2 for a 7.2 that was read as 7.1999998, with which a large price would be wrong, and 63 for 90 * 0.7, which comes to a little
// less.
double withoutFloatError(double value);
// A discount is in tenths: 8 leaves 80 per cent. With 0 or less the amount stays.
double discounted(double amount, float tenths);
