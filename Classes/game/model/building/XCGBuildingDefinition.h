#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for the buildings of the home city.
class XCGBuildingDefinition : public XCAsObject {
    XL_RECORD(XCGBuildingDefinition, XCAsObject, definitionPackage)
    // Specifications, under the Chinese names: Guanfu is Remins and Remains below, Jiaochang is Tavern.
    XL_FIELD(std::string, BuildingItemIdGuanfu)
    XL_FIELD(std::string, BuildingItemIdJiaochang)
    XL_FIELD(std::string, BuildingItemIdBingying)
    XL_FIELD(std::string, BuildingItemIdMinju)
    XL_FIELD(std::string, BuildingItemIdLiangcang)
    XL_FIELD(std::string, BuildingItemIdYinku)
    XL_FIELD(std::string, BuildingItemIdShuyuan)
    XL_FIELD(std::string, BuildingItemIdShichang)
    XL_FIELD(std::string, BuildingItemIdShangpu)
    XL_FIELD(std::string, BuildingItemIdZuofang)
    XL_FIELD(std::string, BuildingItemIdBaizhanta)
    XL_FIELD(std::string, BuildingItemIdNongchang)

    XL_FIELD(int, NoTimeQueueLevel)
    XL_FIELD(int, NoTimeQueueCondition)
    XL_FIELD(int, TenEvenForceCoin)
    XL_FIELD(int, ReduceBuileLevel)
    XL_FIELD(float, ReduceBuileLevelTimes)
    XL_FIELD(int, PeopleOneMinju)
    XL_FIELD(int, GainTimeAddLiangcangLeve)
    XL_FIELD(int, GainTimeMax)
    XL_FIELD(long long, BuildingQueuesMaxTime)
    XL_FIELD(long long, TaxesTime)
    XL_FIELD(long long, TaxesTimeCDMax)
    XL_FIELD(long long, CropTimeCDMax)
    XL_FIELD(long long, CropTime)

    // Queues. The free ones come first, then those paid for, then those of members.
    XL_FIELD(int, BuildingQueuesGold)  // for the first paid queue; the third costs three times as much
    XL_FIELD(int, BuildingFreeQueuesMax)
    XL_FIELD(int, BuildingPayedQueuesMax)
    XL_FIELD(int, BuildingVipQueuesMax)

    // Places on the map of the home city.
    XL_FIELD(int, BuildingLocalRemins)
    XL_FIELD(int, BuildingLocalTavern)
    XL_FIELD(int, BuildingLocalBarrack)
    XL_FIELD(int, BuildingLocalFarmhouse1)
    XL_FIELD(int, BuildingLocalFarmhouse2)
    XL_FIELD(int, BuildingLocalFarmhouse3)
    XL_FIELD(int, BuildingLocalFarmhouse4)
    XL_FIELD(int, BuildingLocalGranary)
    XL_FIELD(int, BuildingLocalTreasury)
    XL_FIELD(int, BuildingLocalCollege)
    XL_FIELD(int, BuildingLocalMarket)
    XL_FIELD(int, BuildingLocalShop)
    XL_FIELD(int, BuildingLocalWorkshop)
    XL_FIELD(int, BuildingLocalBaizhanta)
    XL_FIELD(int, BuildingLocalFarm)

    XL_FIELD(int, BuildingTypeRemains)
    XL_FIELD(int, BuildingTypeTreasury)
    XL_FIELD(int, BuildingTypeCollege)
    XL_FIELD(int, BuildingTypeFarm)
    XL_FIELD(int, BuildingTypeGranary)
    XL_FIELD(int, BuildingTypeFarmhouse)
    XL_FIELD(int, BuildingTypeWorlshop)
    XL_FIELD(int, BuildingTypeMarket)
    XL_FIELD(int, BuildingTypeTavern)
    XL_FIELD(int, BuildingTypeBarrack)
    XL_FIELD(int, BuildingTypeShop)
    XL_FIELD(int, BuildingTypeBaizhanta)

    XL_FIELD(int, BuildingDefaultMaxLevel)
    XL_FIELD(int, BuildingMaxlevel)
    XL_FIELD(std::string, TriggerMoney)
};
