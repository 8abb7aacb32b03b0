#pragma once

#include "game/model/item/XCIItem.h"
#include "game/model/item/XCPItem.h"

// A card of the mall, for example "ShopGood-1" for a new name.
class XCIShopGood : public XCIItem {
    XL_RECORD(XCIShopGood, XCIItem, specPackage)
    XL_FIELD(int, Grade)  // from 0
    XL_FIELD(int, XuanBi)
    XL_FIELD(int, ExchangeType)
    XL_FIELD(int, ExchangeNumber)
    XL_FIELD(int, SaleType)
    XL_FIELD(int, Function)
};

// Cards of one kind in the bag. The profile collects them as "pShopGoods".
class XCPShopGood : public XCPItem {
    XL_RECORD(XCPShopGood, XCPItem, playerPackage)
    XL_FIELD(std::string, Name)
    XL_FIELD(std::string, Icon)
    XL_FIELD(int, Grade)
    XL_FIELD(int, SellingPrice)
};
