#pragma once

#include "service/model/XCOwnedItem.h"

// Something that real money buys. The server lists them in the client file "charge.json".
class XPurchaseProduct : public XCOwnedItem {
    XL_CLASS(XPurchaseProduct, XCOwnedItem)
    XL_FIELD(std::string, ProductIdentifier)  // in the store
    XL_FIELD(std::string, Currency)
    XL_FIELD(int, Gold)
    XL_FIELD(int, Payment)  // yuan
    XL_FIELD(int, Gift)
    XL_FIELD(std::string, Description)  // where any amount can be paid
    XL_FIELD(std::string, DescriptionGift)
    XL_FIELD(std::string, DescriptionFixedPayment)

    // The file has a list for each kind of payment. Empty without the file or the list.
    static Array* listOf(const XCAsObject* chargeFile, const std::string& chargeInfoKey);
};
