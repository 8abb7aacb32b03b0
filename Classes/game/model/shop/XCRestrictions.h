#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// How often the player has bought something of which he may buy only so many.
class XCRestrictions : public XCOwnedItem {
    XL_RECORD(XCRestrictions, XCOwnedItem, shopGoodPackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(int, HasBuyNum)
    XL_FIELD(long long, BuyTime)
};
