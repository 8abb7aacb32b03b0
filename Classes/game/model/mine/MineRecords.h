#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// The server's settings for the public mines.
class XCGMineDefinition : public XCAsObject {
    XL_RECORD(XCGMineDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, MineStatusNPC)     // held by its guards
    XL_FIELD(int, MineStatusPlayer)  // held by a player
    XL_FIELD(int, MineModelNormal)
    XL_FIELD(int, MineModelDouble)
    XL_FIELD(int, NumberOfEachMine)
    XL_FIELD(int, NumberOfEachAreaOTheMine)
    XL_FIELD(int, NumberOfRobMineEveryDay)
    XL_FIELD(bool, IsOpenUpdateMineNum)
    XL_FIELD(int, DoubleModelRobRabeM)
    XL_FIELD(bool, OpenMineLock)
    XL_FIELD(bool, IsMineEmptyFormulate)
};

// A public mine of one level: "Mine-1" and so on.
class XCIMine : public XCItemSpec {
    XL_RECORD(XCIMine, XCItemSpec, specPackage)
    XL_FIELD(std::string, Icon)
    XL_FIELD(int, Coin)  // silver, twice as much in double mode
    XL_FIELD(int, HoldTimes)
    XL_FIELD(int, DefendTimes)
    XL_FIELD(int, AttackTimes)
    XL_FIELD(float, Odds)
    XL_FIELD(float, Ratio)
    XL_FIELD(int, LevelMin)
    XL_FIELD(int, LevelMax)
    XL_FIELD(std::string, TroopId)
};

// The player's public mines as a whole.
class XCPMine : public XCOwnedItem {
    XL_OWNED(XCPMine, XCOwnedItem, playerPackage, "pMines")
    XL_FIELD(int, Income)
    XL_FIELD(int, MineNum)
};

// A public mine and who holds it. The profile keeps none.
class XCMineInfo : public XCOwnedItem {
    XL_RECORD(XCMineInfo, XCOwnedItem, minePackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(std::string, Gread)
    XL_FIELD(int, Area)
    XL_FIELD(int, Order)
    XL_FIELD(std::string, OwnerName)
    XL_FIELD(int, OwnerCountry)
    XL_FIELD(int, Status)
    XL_FIELD(long long, StartTime)
    XL_FIELD(long long, EndTime)
    XL_FIELD(std::string, SeizeRecord)
    XL_FIELD(int, Model)
    XL_FIELD(long long, OpenTime)
    XL_FIELD(int, SeizeSum)
    XL_FIELD(int, SeizeTimes)
    XL_FIELD(long long, LastSeizeTime)
    XL_FIELD(long long, OwnerLevel)
};
