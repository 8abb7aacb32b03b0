#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// ---------------------------------------------------------------- the mall

class XCRShopGoodsList : public XCAsObject {
    XL_RECORD(XCRShopGoodsList, XCAsObject, requestPackage)
    XL_PARAM(int, MainType)    // tab
    XL_PARAM(int, SecondType)  // tab within it
};

class XCRShopGoodsBuy : public XCAsObject {
    XL_RECORD(XCRShopGoodsBuy, XCAsObject, requestPackage)
    XL_PARAM(std::string, GoodId)
    XL_PARAM(float, Money)           // what the player pays, any discount taken off
    XL_PARAM(int, Type)              // 1 for goods priced in "￥", else 2
    XL_PARAM(std::string, GoodsUrl)  // the two tabs, as "3@2"
    XL_PARAM(bool, HasDiscount)
    XL_PARAM(bool, IsActivity)
    XL_PARAM(bool, IsPackage)
};

// What the shop of the bag has in store.
class XCRShopList : public XCAsObject {
    XL_RECORD(XCRShopList, XCAsObject, requestPackage)
};

// ---------------------------------------------------------------- activities of the day

class XCRShopActivity : public XCAsObject {
    XL_RECORD(XCRShopActivity, XCAsObject, requestPackage)
    XL_PARAM(int, Type)
    XL_PARAM(bool, ChangeLuckyShop)  // new offers for the lucky shop
};

class XCRShopActivityBuy : public XCAsObject {
    XL_RECORD(XCRShopActivityBuy, XCAsObject, requestPackage)
    XL_PARAM(std::string, GoodId)
    XL_PARAM(float, Money)
    XL_PARAM(std::string, Type)  // name of the activity
    XL_PARAM(bool, HasDiscount)
};

class XCRShopActivityLuckyShopBuy : public XCAsObject {
    XL_RECORD(XCRShopActivityLuckyShopBuy, XCAsObject, requestPackage)
    XL_PARAM(int, SelectNum)  // position of the offer, from 0
};

// With neither set it only asks.
class XCRShopActivityHotSpring : public XCAsObject {
    XL_RECORD(XCRShopActivityHotSpring, XCAsObject, requestPackage)
    XL_PARAM(bool, GetReward)
    XL_PARAM(bool, Start)  // bathes
};

// Draws gems.
class XCRShopInlayLuckey : public XCAsObject {
    XL_RECORD(XCRShopInlayLuckey, XCAsObject, requestPackage)
    XL_PARAM(int, Type)  // 0 one and 1 five for silver, 2 one and 3 five for gold
};

// The lucky draw.
class XCRShopLuckey : public XCAsObject {
    XL_RECORD(XCRShopLuckey, XCAsObject, requestPackage)
    XL_PARAM(int, Type)  // 0 free, 1 one, 2 several
};
