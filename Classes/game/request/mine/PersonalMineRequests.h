#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// ---------------------------------------------------------------- the player's own mines

class XCRInitPersonalMine : public XCAsObject {
    XL_RECORD(XCRInitPersonalMine, XCAsObject, requestPackage)
};

// Heroes who may work in a mine.
class XCRPersonalMineGetHeros : public XCAsObject {
    XL_RECORD(XCRPersonalMineGetHeros, XCAsObject, requestPackage)
};

class XCRStartPersonalMine : public XCAsObject {
    XL_RECORD(XCRStartPersonalMine, XCAsObject, requestPackage)
    XL_PARAM(int, MineTime)  // silver: which of the four durations, from 0; rainbow: minutes; gems: 0
    XL_PARAM(std::string, IHeroID)
    XL_PARAM(int, MineID)  // the other requests call it mineId
    XL_PARAM(bool, IsRainbow)
};

// The time of a mine is over: the player's own or that of the one he visits.
class XCREndPersonalMine : public XCAsObject {
    XL_RECORD(XCREndPersonalMine, XCAsObject, requestPackage)
    XL_PARAM(int, MineId)
    XL_PARAM(std::string, UserId)  // the owner
};

class XCRHarvestPersonalMine : public XCAsObject {
    XL_RECORD(XCRHarvestPersonalMine, XCAsObject, requestPackage)
    XL_PARAM(int, MineId)
};

// Never sent.
class XCRHeroPersonalMine : public XCAsObject {
    XL_RECORD(XCRHeroPersonalMine, XCAsObject, requestPackage)
    XL_PARAM(int, MineNum)
    XL_PARAM(std::string, HeroId)
    XL_PARAM(int, HeroUpOrDown)
};

// ---------------------------------------------------------------- those of others

// Players to steal from.
class XCRGetUserPersonalMine : public XCAsObject {
    XL_RECORD(XCRGetUserPersonalMine, XCAsObject, requestPackage)
};

// The mines of one of them.
class XCRInitStolenPersonalMine : public XCAsObject {
    XL_RECORD(XCRInitStolenPersonalMine, XCAsObject, requestPackage)
    XL_PARAM(std::string, UserId)
};

class XCRStolenPersonalMine : public XCAsObject {
    XL_RECORD(XCRStolenPersonalMine, XCAsObject, requestPackage)
    XL_PARAM(std::string, VictimId)
    XL_PARAM(int, MineId)
};
