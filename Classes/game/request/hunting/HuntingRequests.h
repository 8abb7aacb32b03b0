#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// Whether the player may go hunting.
class XCRHuntingGameCheck : public XCAsObject {
    XL_RECORD(XCRHuntingGameCheck, XCAsObject, requestPackage)
    XL_FIELD(int, HuntingType)  // 0 normal, 1 double, 2 triple, 4 normal with no free hunt left
};

// The archers who may hunt.
class XCRGetGongJiang : public XCAsObject {
    XL_RECORD(XCRGetGongJiang, XCAsObject, requestPackage)
};

// Sends a hero hunting.
class XCRHuntingGameSelectHero : public XCAsObject {
    XL_RECORD(XCRHuntingGameSelectHero, XCAsObject, requestPackage)
    XL_FIELD(std::string, HuntingHeroId)  // his uid
};

// How many hunts are left today.
class XCRCheckTodayCount : public XCAsObject {
    XL_RECORD(XCRCheckTodayCount, XCAsObject, requestPackage)
    XL_FIELD(bool, IsInScene)  // always sent as true
};

// What a hunt brought.
class XCRAddReward : public XCAsObject {
    XL_RECORD(XCRAddReward, XCAsObject, requestPackage)
    XL_FIELD(std::string, Pheroid)  // uid of the hero
    XL_FIELD(int, Liangcao)         // grain
    XL_FIELD(int, Jingyan)          // experience
    XL_FIELD(int, Junling)          // tokens
    XL_FIELD(int, Integral)         // points of the ranking
    XL_FIELD(int, Multiple)
    XL_FIELD(bool, IsOneKey)
    XL_FIELD(bool, IsDouble)
    XL_FIELD(std::string, InlayId)
    XL_FIELD(int, PayType)  // 1 gold, 2 tokens, 3 silver
    XL_FIELD(int, AddExploits)
};

// The reward for last week's rank.
class XCRHuntingGameLastWeekReceive : public XCAsObject {
    XL_RECORD(XCRHuntingGameLastWeekReceive, XCAsObject, requestPackage)
};
