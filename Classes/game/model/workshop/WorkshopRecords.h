#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// The server's settings for the workshop, where goods are made and exchanged for gems.
class XCGWorkShopDefinition : public XCAsObject {
    XL_RECORD(XCGWorkShopDefinition, XCAsObject, definitionPackage)
    XL_FIELD(long long, ProductionCD)
    XL_FIELD(long long, ProductionUpperLimit)
    XL_FIELD(int, ExchangeInlayGoodsNum)  // goods for one gem
    XL_FIELD(int, ProductionTypeFree)
    XL_FIELD(int, ProductionTypePay)
    XL_FIELD(int, LevelMax)
    XL_FIELD(int, MianYiLevelMax)
    XL_FIELD(int, FuZhuLevelMax)
    XL_FIELD(int, ProductionTimesMax)
    XL_FIELD(int, UpProductionMoney)
};

// A kind of goods that the workshop makes.
class XCIGoods : public XCItemSpec {
    XL_RECORD(XCIGoods, XCItemSpec, specPackage)
    XL_FIELD(std::string, Icon)  // the number of a common picture
    XL_FIELD(std::string, Icons)
    XL_FIELD(std::string, ExchangeType)  // the type of the gems that they are exchanged for, a number
    XL_FIELD(std::string, ExchangeFunction)
};

// Goods of one kind that the player has made.
class XCPGoods : public XCOwnedItem {
    XL_OWNED(XCPGoods, XCOwnedItem, playerPackage, "pGoodss")
    XL_FIELD(int, Level)
    XL_FIELD(int, Number)
    XL_FIELD(int, Income)
    XL_FIELD(int, Times)
    XL_FIELD(std::string, GoodsId)  // of its specification: "Goods-1" for the first place in the workshop
};
