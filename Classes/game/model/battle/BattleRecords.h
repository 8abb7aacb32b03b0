#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// How a battle of the player ended. The profile has a collection for each of the three kinds below, but none of the
// name that their owner property gives.
class XCPBattle : public XCOwnedItem {
    XL_OWNED(XCPBattle, XCOwnedItem, playerPackage, "pBattles")
    XL_FIELD(std::string, TroopId)  // of the specification
    XL_FIELD(long long, LastAtkTime)
    XL_FIELD(bool, CanAtk)
    XL_FIELD(int, Prestige)
    XL_FIELD(int, Result)  // a code of the battle definition
    XL_FIELD(int, Exploit)
    XL_FIELD(int, AttackLoss)
    XL_FIELD(int, DefendLoss)
    XL_FIELD(int, CoinWin)
    XL_FIELD(std::string, DropItem)
    XL_FIELD(std::string, FightProcessUid)  // for the replay
    XL_FIELD(int, Assess)
    XL_FIELD(std::string, ActiveHero)
};

// A battle with a troop of an instance.
class XCPBattlePVE : public XCPBattle {
    XL_RECORD(XCPBattlePVE, XCPBattle, playerPackage)
};

// A battle with another player.
class XCPBattlePVP : public XCPBattle {
    XL_RECORD(XCPBattlePVP, XCPBattle, playerPackage)
};

// A battle on a floor of the tower.
class XCPBattleTower : public XCPBattle {
    XL_RECORD(XCPBattleTower, XCPBattle, playerPackage)
};

// ---------------------------------------------------------------- logs

// A line of the log of battles with other players.
class XCPPVPRecord : public XCOwnedItem {
    XL_OWNED(XCPPVPRecord, XCOwnedItem, playerPackage, "pPVPRecords")
    XL_FIELD(int, Result)
    XL_FIELD(long long, Time)
    XL_FIELD(std::string, Description)
};

// A line of the drill arena's log.
class XCPLuoYangRecord : public XCOwnedItem {
    XL_OWNED(XCPLuoYangRecord, XCOwnedItem, playerPackage, "pLuoYangRecords")
    XL_FIELD(int, Result)
    XL_FIELD(long long, Time)
    XL_FIELD(std::string, Description)
};

// What a rank in the drill arena brings.
class XCPLuoYangReward : public XCOwnedItem {
    XL_OWNED(XCPLuoYangReward, XCOwnedItem, playerPackage, "pLuoYangRewards")
    XL_FIELD(int, LuoYangTop)
    XL_FIELD(std::string, LuoYangReward)
};

// The scores of the three countries in their war.
class XCNationalBattleIntegral : public XCOwnedItem {
    XL_RECORD(XCNationalBattleIntegral, XCOwnedItem, battlePackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(float, WeiIntegral)
    XL_FIELD(float, ShuIntegral)
    XL_FIELD(float, WuIntegral)
    XL_FIELD(int, HighestCountry)
    XL_FIELD(long long, RefreshTime)
    XL_FIELD(int, GroupNum)
};
