#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// Whether the player may go hunting.
class XCRHuntingGameCheck : public XCAsObject {
    XL_RECORD(XCRHuntingGameCheck, XCAsObject, requestPackage)
    XL_PARAM(int, HuntingType)  // 0 normal, 1 double, 2 triple, 4 normal with no free hunt left
};

// The archers who may hunt.
class XCRGetGongJiang : public XCAsObject {
    XL_RECORD(XCRGetGongJiang, XCAsObject, requestPackage)
};

// Sends a hero hunting.
class XCRHuntingGameSelectHero : public XCAsObject {
    XL_RECORD(XCRHuntingGameSelectHero, XCAsObject, requestPackage)
    XL_PARAM(std::string, HuntingHeroId)  // his uid
};

// How many hunts are left today.
class XCRCheckTodayCount : public XCAsObject {
    XL_RECORD(XCRCheckTodayCount, XCAsObject, requestPackage)
    XL_PARAM(bool, IsInScene)  // always sent as true
};

// What a hunt brought.
class XCRAddReward : public XCAsObject {
    XL_RECORD(XCRAddReward, XCAsObject, requestPackage)
    XL_PARAM(std::string, Pheroid)  // uid of the hero
    XL_PARAM(int, Liangcao)         // grain
    XL_PARAM(int, Jingyan)          // experience
    XL_PARAM(int, Junling)          // tokens
    XL_PARAM(int, Integral)         // points of the ranking
    XL_PARAM(int, Multiple)
    XL_PARAM(bool, IsOneKey)
    XL_PARAM(bool, IsDouble)
    XL_PARAM(std::string, InlayId)
    XL_PARAM(int, PayType)  // 1 gold, 2 tokens, 3 silver
    XL_PARAM(int, AddExploits)
};

// The reward for last week's rank.
class XCRHuntingGameLastWeekReceive : public XCAsObject {
    XL_RECORD(XCRHuntingGameLastWeekReceive, XCAsObject, requestPackage)
};
