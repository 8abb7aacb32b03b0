#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for rewards. In the lists, entries stand between | and the values of an entry between @.
class XCGPrizeDefinition : public XCAsObject {
    XL_RECORD(XCGPrizeDefinition, XCAsObject, definitionPackage)
    // A time in which rewards are multiplied.
    XL_FIELD(bool, IsOpenAddPrizeMode)
    XL_FIELD(std::string, AddPrizeModeStartTime)
    XL_FIELD(std::string, AddPrizeModeStopTime)
    XL_FIELD(int, VitalityPrizeMultiple)
    XL_FIELD(int, LoginPrizeMultiple)
    XL_FIELD(int, OpenServerPrizeMultiple)
    XL_FIELD(int, OnlinePrizeMultiple)

    XL_FIELD(bool, IsOpenChargePrize)
    XL_FIELD(std::string, ChargePrizeDrawLimit)  // a threshold for each tier, between @
    XL_FIELD(std::string, ChargePrizeAll)        // tokens, exploits, prestige, silver, grain, gold, two more, two items
    XL_FIELD(bool, IsOpenFirstChargePrize)
    XL_FIELD(int, FirstChargePrizeCoin)
    XL_FIELD(int, FirstChargePrizeExploits)
    XL_FIELD(std::string, FirstChargePrizeEquip)

    XL_FIELD(int, VitalityLevelSum)
    XL_FIELD(std::string, VitalityPrizeNeedPoint)
    XL_FIELD(std::string, VitalityPrize)  // the first three amounts times the player's level

    XL_FIELD(std::string, OnlinePrizeTimeBlank)
    XL_FIELD(std::string, EveryDayOnlinePrizeTimeBlank)
    XL_FIELD(std::string, EveryDayOnlineResourcePrizes)  // exploits, grain and prestige times the level, tokens
    XL_FIELD(std::string, OnlineEquipPrizes)             // an item for each stage, between @
    XL_FIELD(std::string, OnlineResourcePrizes)          // silver, exploits, gold

    XL_FIELD(int, LoginSignTatalDaysMax)
    XL_FIELD(std::string, LoginSignPrize)  // the first two amounts times the player's level

    XL_FIELD(int, RechargeOnceTime)            // hours
    XL_FIELD(std::string, RechargeOnceReward)  // exploits, silver and grain of one tier, between @
    XL_FIELD(int, RechargeOnceFirstMoney)      // that earns the reward once
    XL_FIELD(std::string, EveryDayFirstRechargeReward)
    XL_FIELD(std::string, NewEveryDayFirstRechargeReward)  // 60_gold,100@coin,50000;300_… for 60 and 300 recharged
};
