#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// What the requests for a fight share.
class XCRBattleBasic : public XCAsObject {
    XL_RECORD(XCRBattleBasic, XCAsObject, requestPackage)
    XL_PARAM(std::string, TargetPVEId)  // item id of the troop to fight
    XL_PARAM(std::string, TargetPVPUid)
    XL_PARAM(bool, IsPVEGold)       // pays gold because no attacks are left
    XL_PARAM(std::string, MailUid)  // of the report that a counter-attack answers
    XL_PARAM(bool, IsTest)
    XL_PARAM(int, LuoYangTopIndex)  // rank of the opponent in the drill arena
    XL_PARAM(int, RefreshTroop)     // 100 asks for the troop's attacks left or its raiders
};

// ---------------------------------------------------------------- against other players

class XCRPlayerBattle : public XCRBattleBasic {
    XL_RECORD(XCRPlayerBattle, XCRBattleBasic, requestPackage)
    XL_PARAM(int, PvpType)  // 0, or the battle definition's code of a counter-attack
};

// The target is of the player's own country.
class XCRPlayerCivilBattle : public XCRPlayerBattle {
    XL_RECORD(XCRPlayerCivilBattle, XCRPlayerBattle, requestPackage)
};

// The target is of another country.
class XCRPlayerForeignBattle : public XCRPlayerBattle {
    XL_RECORD(XCRPlayerForeignBattle, XCRPlayerBattle, requestPackage)
};

// A master attacks the lord who holds his apprentice captive.
class XCRShiTuReAttackLord : public XCRBattleBasic {
    XL_RECORD(XCRShiTuReAttackLord, XCRBattleBasic, requestPackage)
    XL_PARAM(int, PvpType)  // the battle definition's code of a counter-attack
};

// Challenges a rank of the drill arena.
class XCRLuoyangBattle : public XCRBattleBasic {
    XL_RECORD(XCRLuoyangBattle, XCRBattleBasic, requestPackage)
};

// Shows what another player has.
class XCRSpyTarget : public XCRPlayerBattle {
    XL_RECORD(XCRSpyTarget, XCRPlayerBattle, requestPackage)
    XL_PARAM(bool, IsPayGlod)
    XL_PARAM(std::string, Type)  // "ShiTu" for the player's master or apprentice, who then needs no uid
};

// Looks for players to conquer.
class XCRSearchPVPTarget : public XCAsObject {
    XL_RECORD(XCRSearchPVPTarget, XCAsObject, requestPackage)
    XL_PARAM(int, CountryId)
};

// The list of the player's enemies.
class XCRSearchPVPBadTarget : public XCAsObject {
    XL_RECORD(XCRSearchPVPBadTarget, XCAsObject, requestPackage)
    XL_PARAM(int, CountryId)
    XL_PARAM(int, PageNum)
    XL_PARAM(int, AddBad)  // 1 adds the player below, -1 removes him, 0 only lists
    XL_PARAM(std::string, Uid)
};

// The paid attack on an enemy.
class XCRSearchPVPBadGold : public XCAsObject {
    XL_RECORD(XCRSearchPVPBadGold, XCAsObject, requestPackage)
    XL_PARAM(std::string, Uid)
    XL_PARAM(bool, IsBeat)  // false asks for the price, true pays it
};

// Makes a beaten player the vassal of the winner.
class XCRBattleTribute : public XCAsObject {
    XL_RECORD(XCRBattleTribute, XCAsObject, requestPackage)
    XL_PARAM(std::string, TargetId)
};

// ---------------------------------------------------------------- against troops of the game

// A troop of an instance stage.
class XCRInstanceBattle : public XCRBattleBasic {
    XL_RECORD(XCRInstanceBattle, XCRBattleBasic, requestPackage)
    XL_PARAM(bool, IsShow)  // the player watches the fight
};

// A troop of the hundred-battle tower.
class XCRTowerBattle : public XCRInstanceBattle {
    XL_RECORD(XCRTowerBattle, XCRInstanceBattle, requestPackage)
    XL_PARAM(int, TowerFloor)
    XL_PARAM(int, TroopIndex)  // from 0
};

// How many attacks on a troop are left.
class XCRInstanceTimes : public XCRBattleBasic {
    XL_RECORD(XCRInstanceTimes, XCRBattleBasic, requestPackage)
};

// Attacks a troop up to ten times in a row.
class XCROneKeyBattlePVELogicBasic : public XCRBattleBasic {
    XL_RECORD(XCROneKeyBattlePVELogicBasic, XCRBattleBasic, requestPackage)
    XL_PARAM(bool, IsShow)
};

// Who has beaten a troop, and how.
class XCRInstanceRaiders : public XCRBattleBasic {
    XL_RECORD(XCRInstanceRaiders, XCRBattleBasic, requestPackage)
    XL_PARAM(bool, IsShowRaider)  // false lists them, true shows the fight of the one below
    XL_PARAM(int, RaiderIndex)
};

class XCRWorldBossActivity : public XCRBattleBasic {
    XL_RECORD(XCRWorldBossActivity, XCRBattleBasic, requestPackage)
};

// ---------------------------------------------------------------- fights of the past

class XCRReplayFightingProcess : public XCAsObject {
    XL_RECORD(XCRReplayFightingProcess, XCAsObject, requestPackage)
    XL_PARAM(std::string, FightProcessUid)
};

// A fight of a legion war.
class XCRReplayFightingProcessUser : public XCAsObject {
    XL_RECORD(XCRReplayFightingProcessUser, XCAsObject, requestPackage)
    XL_PARAM(std::string, FightProcessUid)
};
