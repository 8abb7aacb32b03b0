#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// What the requests of the city's buildings share. Only raising a building's level fills it.
class XCRBuildingBasic : public XCAsObject {
    XL_RECORD(XCRBuildingBasic, XCAsObject, requestPackage)
    XL_PARAM(std::string, BuildingItemId)
    XL_PARAM(std::string, PBuildingUid)
    XL_PARAM(bool, IsClearTime)  // pays gold for a queue that is busy
};

class XCRBuildingLevelUp : public XCRBuildingBasic {
    XL_RECORD(XCRBuildingLevelUp, XCRBuildingBasic, requestPackage)
};

// Ends a cool-down for gold.
class XCRUserTimeQueuesCleared : public XCAsObject {
    XL_RECORD(XCRUserTimeQueuesCleared, XCAsObject, requestPackage)
    XL_PARAM(std::string, PropertyName)  // of the profile, where the cool-down stands
    XL_PARAM(int, BuildingIndex)         // which of several building queues
};

// ---------------------------------------------------------------- government office

// Raises the player's title.
class XCRAddTitle : public XCRBuildingBasic {
    XL_RECORD(XCRAddTitle, XCRBuildingBasic, requestPackage)
    XL_PARAM(int, Prestige)
};

class XCRGainSalary : public XCRBuildingBasic {
    XL_RECORD(XCRGainSalary, XCRBuildingBasic, requestPackage)
    XL_PARAM(int, Salary)
};

class XCRRemainsTaxes : public XCRBuildingBasic {
    XL_RECORD(XCRRemainsTaxes, XCRBuildingBasic, requestPackage)
};

// Levies taxes for gold.
class XCRForceCoin : public XCRBuildingBasic {
    XL_RECORD(XCRForceCoin, XCRBuildingBasic, requestPackage)
    XL_PARAM(bool, IsTenEvenForceCoin)  // ten times
};

// Develops taxes, farming, smelting or business.
class XCRCivilaffairsPointElect : public XCRBuildingBasic {
    XL_RECORD(XCRCivilaffairsPointElect, XCRBuildingBasic, requestPackage)
    XL_PARAM(int, Type)  // as the user-profile definition numbers them
};

// Releases a captive.
class XCRFireSlave : public XCAsObject {
    XL_RECORD(XCRFireSlave, XCAsObject, requestPackage)
    XL_PARAM(std::string, SlaveUid)
};

// Never sent.
class XCRUpdateSlaves : public XCAsObject {
    XL_RECORD(XCRUpdateSlaves, XCAsObject, requestPackage)
};

// ---------------------------------------------------------------- barracks

class XCRCollectFreeSoldier : public XCRBuildingBasic {
    XL_RECORD(XCRCollectFreeSoldier, XCRBuildingBasic, requestPackage)
};

// Levies soldiers for grain.
class XCRCollectPaySoldier : public XCRBuildingBasic {
    XL_RECORD(XCRCollectPaySoldier, XCRBuildingBasic, requestPackage)
    XL_PARAM(int, Num)
};

// Soldiers that fill up by themselves for some days. All 0 asks how long it still runs.
class XCRAutoSoldiersSupplement : public XCAsObject {
    XL_RECORD(XCRAutoSoldiersSupplement, XCAsObject, requestPackage)
    XL_PARAM(int, Gold)
    XL_PARAM(int, Days)
    XL_PARAM(int, IsOpen)         // 100 on, 200 off
    XL_PARAM(int, IsCoinBuyCrop)  // grain is bought for it: 100 on, 200 off
};

// ---------------------------------------------------------------- market

class XCRCropDeal : public XCRBuildingBasic {
    XL_RECORD(XCRCropDeal, XCRBuildingBasic, requestPackage)
    XL_PARAM(int, DealTypeId)  // buys or sells: codes of the market definition
    XL_PARAM(int, Num)
};

class XCRCropBlackMarketBuy : public XCRBuildingBasic {
    XL_RECORD(XCRCropBlackMarketBuy, XCRBuildingBasic, requestPackage)
    XL_PARAM(int, Num)
};

// Never sent.
class XCRForceGainCrop : public XCRBuildingBasic {
    XL_RECORD(XCRForceGainCrop, XCRBuildingBasic, requestPackage)
};

class XCRBuyEdict : public XCAsObject {
    XL_RECORD(XCRBuyEdict, XCAsObject, requestPackage)
    XL_PARAM(int, Num)
};

class XCRBuyToken : public XCAsObject {
    XL_RECORD(XCRBuyToken, XCAsObject, requestPackage)
    XL_PARAM(int, Num)
};

// ---------------------------------------------------------------- workshop

class XCRGoodsProduction : public XCRBuildingBasic {
    XL_RECORD(XCRGoodsProduction, XCRBuildingBasic, requestPackage)
    XL_PARAM(int, Type)  // 1 forces it
    XL_PARAM(bool, UpOutput)
    XL_PARAM(std::string, GoodsId)  // of the specification
};

// Produces until all stores are full.
class XCRGoodsSuperProduction : public XCRBuildingBasic {
    XL_RECORD(XCRGoodsSuperProduction, XCRBuildingBasic, requestPackage)
    XL_PARAM(bool, UpOutput)
    XL_PARAM(int, Type)  // category of goods
};

class XCRGoodsSell : public XCRBuildingBasic {
    XL_RECORD(XCRGoodsSell, XCRBuildingBasic, requestPackage)
    XL_PARAM(std::string, GoodsUid)
};

// Exchanges goods for a gem.
class XCRGoodsExchange : public XCRBuildingBasic {
    XL_RECORD(XCRGoodsExchange, XCRBuildingBasic, requestPackage)
    XL_PARAM(std::string, GoodsUid)
};

// ---------------------------------------------------------------- farmhouse

// Observes the people.
class XCRTriggerEvent : public XCAsObject {
    XL_RECORD(XCRTriggerEvent, XCAsObject, requestPackage)
    XL_PARAM(int, EventType)  // as the event definition numbers them
};

// Never sent.
class XCRApplyEvent : public XCAsObject {
    XL_RECORD(XCRApplyEvent, XCAsObject, requestPackage)
    XL_PARAM(int, EventType)
};
