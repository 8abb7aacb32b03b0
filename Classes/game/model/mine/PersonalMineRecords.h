#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// A plot of a player's own mine.
class XCPersonalMine : public XCAsObject {
    XL_RECORD(XCPersonalMine, XCAsObject, personMinePackage)
    XL_FIELD(int, MineId)  // from 0
    XL_FIELD(long long, StartTime)
    XL_FIELD(long long, EndTime)  // milliseconds, the server's clock
    XL_FIELD(long long, ProtectedTime)
    XL_FIELD(int, Money)             // silver, of which stolenMoney is gone
    XL_FIELD(Array*, StolenRecords)  // objects with the "thiefId"
    XL_FIELD(int, Status)            // 1 ready, 2 mining, 3 waiting for the harvest
    XL_FIELD(std::string, PheroId)
    XL_FIELD(int, MineTime)  // minutes
    XL_FIELD(int, StolenCount)
    XL_FIELD(int, Exp)
    XL_FIELD(int, StolenMoney)
    XL_FIELD(bool, IsRainbow)   // yields gold and tokens too
    XL_FIELD(bool, IsInlaybow)  // yields a gem
    XL_FIELD(int, Gold)
    XL_FIELD(int, StolenGold)
    XL_FIELD(int, Token)
    XL_FIELD(int, StolenToken)
    XL_FIELD(bool, IsShow)  // open to the player
    XL_FIELD(std::string, InlayId)
};

// The player's own mine as a whole.
class XCPPersonalMine : public XCOwnedItem {
    XL_OWNED(XCPPersonalMine, XCOwnedItem, playerPackage, "pPersonalMines")
    XL_FIELD(XCAsObject*, PersonalMineMap)
    XL_FIELD(std::string, StolenRecord)
    XL_FIELD(int, HideMineNums)
    XL_FIELD(int, GetAllMineTime)
};

// A theft from a player's own mine.
class XCPersonalMineRecord : public XCAsObject {
    XL_RECORD(XCPersonalMineRecord, XCAsObject, personMinePackage)
    XL_FIELD(std::string, ThiefUid)
    XL_FIELD(std::string, ThiefTimeStr)
    XL_FIELD(std::string, ThiefName)
    XL_FIELD(int, ThiefMoney)
    XL_FIELD(int, ThiefGold)
    XL_FIELD(int, ThiefToken)
    XL_FIELD(long long, ThiefTime)
};
