#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

class XCICountry : public XCItemSpec {
    XL_RECORD(XCICountry, XCItemSpec, specPackage)
    XL_FIELD(std::string, Icon)
};

class XCIState : public XCItemSpec {
    XL_RECORD(XCIState, XCItemSpec, specPackage)
    XL_FIELD(std::string, Country)
    XL_FIELD(int, Feature)
    XL_FIELD(int, LevelMin)
    XL_FIELD(int, LevelMax)
    XL_FIELD(int, Loss)
    XL_FIELD(std::string, EnterCond)
};

// A city of the world map. The first is "City-1".
class XCICity : public XCItemSpec {
    XL_RECORD(XCICity, XCItemSpec, specPackage)
    XL_FIELD(std::string, Country)
    XL_FIELD(std::string, Day)
    XL_FIELD(std::string, TiaojijieTime)
    XL_FIELD(std::string, TiaoTime)
    XL_FIELD(std::string, GongjijieTime)
    XL_FIELD(std::string, GongTime)
    XL_FIELD(int, Attackers)
    XL_FIELD(int, Revenue)
    XL_FIELD(int, Water)
    XL_FIELD(int, Smelt)
    XL_FIELD(int, Business)
    XL_FIELD(int, CityLevel)
};

// What goes on in a city of the world map: who holds it, who fights for it and what it yields.
class XCCityInfo : public XCOwnedItem {
    XL_RECORD(XCCityInfo, XCOwnedItem, cityPackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(std::string, CityId)
    XL_FIELD(Array*, ApplyArray)
    XL_FIELD(std::string, Winner)
    XL_FIELD(int, GroupNum)
    XL_FIELD(XCAsObject*, BattleGroupMap)
    XL_FIELD(XCAsObject*, GainsCropMap)
    XL_FIELD(XCAsObject*, GainsCoinMap)
    XL_FIELD(int, RevenueCity)
    XL_FIELD(int, WaterCity)
    XL_FIELD(int, SmeltCity)
    XL_FIELD(int, BusinessCity)
    XL_FIELD(int, RewardTimes)
    XL_FIELD(int, SpecialRewardTimes)
    XL_FIELD(long long, RewardDate)
    XL_FIELD(Array*, CityEvents)
};

// The place of the player's city. The profile keeps none.
class XCPCity : public XCOwnedItem {
    XL_OWNED(XCPCity, XCOwnedItem, playerPackage, "pCitys")
    XL_FIELD(std::string, Position)
};
