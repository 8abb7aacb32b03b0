#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCItemSpec.h"

// The server's settings for the events that the player calls up, for example by observing the people.
class XCGEventDefinition : public XCAsObject {
    XL_RECORD(XCGEventDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, EventTypeInCity)
    XL_FIELD(int, EventTypePeople)  // observing the people
    XL_FIELD(int, EventTypeBanquet)
    XL_FIELD(int, EventTypeWalk)
    XL_FIELD(std::string, PriceTypePopular)
    XL_FIELD(std::string, PriceTypeCoin)
    XL_FIELD(std::string, PriceTypeGold)
    XL_FIELD(std::string, PriceTypeExploits)
    XL_FIELD(std::string, PriceTypePrestige)
    XL_FIELD(std::string, PriceTypeEquip)
    XL_FIELD(int, EventTimeMax)
    XL_FIELD(long long, EventOnceCDTime)
    XL_FIELD(long long, EventTimeCDMax)
};

// What can happen while the player searches for heroes.
class XCIEvent : public XCItemSpec {
    XL_RECORD(XCIEvent, XCItemSpec, specPackage)
    XL_FIELD(std::string, Icon)
    XL_FIELD(int, EventType)
    XL_FIELD(std::string, PriceType)  // 物品 for an item, else the name of a resource such as 元宝 or 民心
    XL_FIELD(int, PriceValue)         // negative for a loss; times the player's level except for 元宝 and 民心
    XL_FIELD(std::string, PriceItem)  // its specification
    XL_FIELD(std::string, Dialog)
};
