#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// A piece of equipment or a gem that the shop offers.
class XCShopEquip : public XCOwnedItem {
    XL_RECORD(XCShopEquip, XCOwnedItem, shopPackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(std::string, Id)  // from the seventh character on a number: below 10000 equipment, else a gem
    XL_FIELD(std::string, Cnname)
    XL_FIELD(std::string, Name)
    XL_FIELD(int, Money)
    XL_FIELD(int, VqMoney)  // price of equipment in gold
    XL_FIELD(long long, Begin)
    XL_FIELD(long long, End)
    XL_FIELD(int, Visible)
    XL_FIELD(int, Discount)
    XL_FIELD(bool, BuyLimit)
    XL_FIELD(int, SellNum)
    XL_FIELD(int, SellMax)
    XL_FIELD(std::string, Description)
    XL_FIELD(std::string, Icon)
    XL_FIELD(int, Coin)
    XL_FIELD(int, Gold)           // price of a gem
    XL_FIELD(std::string, Color)  // a key of the equipment definition's colours
    XL_FIELD(int, PartId)         // where it is worn
    XL_FIELD(int, Limit)
    XL_FIELD(int, MainBase)  // value of the main property
    XL_FIELD(int, MainGrow)
    XL_FIELD(int, Soldier)
    XL_FIELD(int, Sgrow)
    XL_FIELD(int, CoinGrow)
    XL_FIELD(int, CoinBase)
    XL_FIELD(int, Crit)
    XL_FIELD(int, Decrease)
    XL_FIELD(int, Beatback)
    XL_FIELD(long long, EnhancedTime)
    XL_FIELD(int, SaleType)
};
