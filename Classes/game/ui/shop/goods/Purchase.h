// What is said before and after a purchase, in the mall and its activities.
#pragma once

#include "game/ui/common/goods/GoodsRow.h"

// "是否花费80元宝购买资源:5万银币？". Each screen writes the price, the currency and the goods in its own way.
std::string purchaseQuestion(const std::string& price, const std::string& currencyWord, const std::string& kindWord,
                             const std::string& goodsText);
// "武将" for "Hero"; empty for a kind that the mall has no word for.
std::string mallKindWord(std::string_view kind);
// "5万银币、2万粮草、100军令" for an offer of several resources.
std::string resourcesText(const GoodsRow& row);
// The mall's own way. The row has the terms that hold.
std::string mallQuestion(const GoodsRow& row, double price);

// How the pearls are told that come with a purchase for premium currency.
// Untold also leaves out the warning of too many talents.
enum class PearlWording { ByMail, Gained, Untold };
// Tells the player how it went. False when he lacked premium currency, and is offered a top-up instead.
bool tellPurchaseOutcome(const XCAsObject* answer, PearlWording wording);
