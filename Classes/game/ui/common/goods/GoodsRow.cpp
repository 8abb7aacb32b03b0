/*
 * Cuts goods keys into id and kind, and reads a server row once into plain fields. The terms
 * choose which set of keys is read, so changing them means building a new GoodsRow from the same
 * data. Flags, discounts, gift type and ways have one key for both sets.
 */
#include "game/ui/common/goods/GoodsRow.h"

#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

std::string goodsIdOf(std::string_view goods) { return textAt(goods, '&', 0); }

std::string goodsKindOf(std::string_view goods) { return textAt(goodsIdOf(goods), '-', 0); }

// An absent value stays apart from a discount of 0; isForTomorrow relies on this, as it asks
// whether tomorrowDiscount is there at all.
static std::optional<float> tenthsOf(Ref* value) { return value ? std::optional(asFloat(value)) : std::nullopt; }

// A null row is replaced by an empty object, so neither the reads below nor withActivityTermsIf
// need a check.
GoodsRow::GoodsRow(XCAsObject* row, Terms terms) : data(row ? row : XCAsObject::create()) {
    const auto key = [terms](const char* plain, const char* ofActivity) { return terms == Plain ? plain : ofActivity; };
    isActivity = data->getPropertyBool("isActivity");
    isTomorrowActivity = data->getPropertyBool("isTomorrowActivity");
    isPackage = data->getPropertyBool("isPackage");
    canBuy = data->getPropertyInt("canbuy") == 1;
    discount = tenthsOf(data->getProperty("discount"));
    tomorrowDiscount = tenthsOf(data->getProperty("tomorrowDiscount"));
    discountCaption = data->getPropertyStdStr("describe");
    giftType = data->getPropertyStdStr("giftType");
    ways = data->getPropertyStdStr("way");

    goods = data->getPropertyStdStr(key("goods", "activityGoods"));
    name = data->getPropertyStdStr(key("goodsName", "activityGoodsName"));
    // Under plain terms a package counts as one piece, whatever its goodsNum says.
    amount = isPackage && terms == Plain ? "1" : data->getPropertyStdStr(key("goodsNum", "activityGoodsNum"));
    description = data->getPropertyStdStr(key("description", "activityDescription"));
    giftDescription = data->getPropertyStdStr(key("descriptionGift", "activityDescriptionGift"));
    currency = data->getPropertyStdStr(key("currency", "activityCurrency"));
    payment = data->getPropertyInt(key("payment", "activityPayment"));
    giftUnits = data->getPropertyInt(key("giftNum", "activityGiftNum"));
}

std::vector<std::string> GoodsRow::names() const { return XLStringUtil::split(name, '@'); }

std::vector<std::string> GoodsRow::amounts() const { return XLStringUtil::split(amount, '@'); }
