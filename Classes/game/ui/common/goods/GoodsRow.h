#pragma once

#include "service/object/XCAsObject.h"

// "Talent-104" of "Talent-104&3". Specifications, discounts and red dots go by it.
std::string goodsIdOf(std::string_view goods);
// "Talent".
std::string goodsKindOf(std::string_view goods);

// One offer of the mall or of an activity, as the server lists it. What is missing is empty, 0 or false.
struct GoodsRow {
    // An offer may have a second set of terms, which holds while an activity runs.
    enum Terms { Plain, OfActivity };
    // The row may be null.
    explicit GoodsRow(XCAsObject* row, Terms terms = Plain);
    GoodsRow withActivityTermsIf(bool holds) const { return GoodsRow(data, holds ? OfActivity : Plain); }

    std::string id() const { return goodsIdOf(goods); }
    std::string kind() const { return goodsKindOf(goods); }
    // An offer of several resources has a key and an amount for each.
    std::vector<std::string> names() const;
    std::vector<std::string> amounts() const;
    bool isForTomorrow() const { return isTomorrowActivity || tomorrowDiscount; }

    RefPtr<XCAsObject> data;  // for the keys that only some kinds have; never null

    // --- The terms
    std::string goods;  // whole, as a request names it
    std::string name, amount, description, giftDescription, currency;
    int payment = 0, giftUnits = 0;

    // --- Whatever the terms
    std::optional<float> discount, tomorrowDiscount;  // in tenths
    std::string discountCaption, giftType;
    std::string ways;  // in which to come by what cannot be bought, between commas
    bool isActivity = false, isTomorrowActivity = false, isPackage = false, canBuy = false;
};
