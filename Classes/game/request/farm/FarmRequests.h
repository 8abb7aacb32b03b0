#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// ---------------------------------------------------------------- the player's fields

class XCRPlantInit : public XCAsObject {
    XL_RECORD(XCRPlantInit, XCAsObject, requestPackage)
};

// Never sent.
class XCRPlantCheakOpen : public XCAsObject {
    XL_RECORD(XCRPlantCheakOpen, XCAsObject, requestPackage)
};

class XCRPlantStartSow : public XCAsObject {
    XL_RECORD(XCRPlantStartSow, XCAsObject, requestPackage)
    XL_PARAM(std::string, SeedId)
    XL_PARAM(int, PlantId)         // the field, from 0
    XL_PARAM(std::string, HeroId)  // uid of the hero who farms; players of a low level need none
};

// The time has come for a crop to grow.
class XCRPlantStateUp : public XCAsObject {
    XL_RECORD(XCRPlantStateUp, XCAsObject, requestPackage)
    XL_PARAM(int, PlantId)
    XL_PARAM(int, ToState)      // 3 half grown, 4 ripe
    XL_PARAM(std::string, Uid)  // the owner
};

class XCRPlantHarvestfruit : public XCAsObject {
    XL_RECORD(XCRPlantHarvestfruit, XCAsObject, requestPackage)
    XL_PARAM(int, PlantId)
    XL_PARAM(std::string, SeedId)
};

// Digs up what grows on a field.
class XCRPlantDelete : public XCAsObject {
    XL_RECORD(XCRPlantDelete, XCAsObject, requestPackage)
    XL_PARAM(int, PlantId)
};

// Raises the level of a field.
class XCRPlantLevelUp : public XCAsObject {
    XL_RECORD(XCRPlantLevelUp, XCAsObject, requestPackage)
    XL_PARAM(int, PlantId)
};

// ---------------------------------------------------------------- seeds and fruits

// Buys seeds or makes a kind of them available.
class XCRPlantBuySeed : public XCAsObject {
    XL_RECORD(XCRPlantBuySeed, XCAsObject, requestPackage)
    XL_PARAM(int, Num)
    XL_PARAM(std::string, SeedId)
    XL_PARAM(bool, UnLock)
};

class XCRPlantInitWarehouse : public XCAsObject {
    XL_RECORD(XCRPlantInitWarehouse, XCAsObject, requestPackage)
};

class XCRPlantSell : public XCAsObject {
    XL_RECORD(XCRPlantSell, XCAsObject, requestPackage)
    XL_PARAM(std::string, SeedId)
    XL_PARAM(int, Count)
    XL_PARAM(int, SeedOrFruit)  // 0 seeds, 1 fruits
};

// ---------------------------------------------------------------- the hero who farms

// Who could.
class XCRPlantHero : public XCAsObject {
    XL_RECORD(XCRPlantHero, XCAsObject, requestPackage)
};

// Sends a hero to the farm, or calls back the one who is there.
class XCRPlantHeroSelect : public XCAsObject {
    XL_RECORD(XCRPlantHeroSelect, XCAsObject, requestPackage)
    XL_PARAM(std::string, HeroId)  // his uid
};

// ---------------------------------------------------------------- other players

// Players to steal from.
class XCRPlantGetUser : public XCAsObject {
    XL_RECORD(XCRPlantGetUser, XCAsObject, requestPackage)
};

// The fields of one of them.
class XCRPlantIninStolen : public XCAsObject {
    XL_RECORD(XCRPlantIninStolen, XCAsObject, requestPackage)
    XL_PARAM(std::string, Uid)
};

class XCRPlantStolenfruit : public XCAsObject {
    XL_RECORD(XCRPlantStolenfruit, XCAsObject, requestPackage)
    XL_PARAM(std::string, Uid)
    XL_PARAM(int, PlantId)
};

// The reward for last month's rank.
class XCRPlantLastMonthReceive : public XCAsObject {
    XL_RECORD(XCRPlantLastMonthReceive, XCAsObject, requestPackage)
};
