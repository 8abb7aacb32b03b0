#pragma once

#include "game/request/RequestField.h"
#include "game/request/battle/BattleRequests.h"
#include "game/request/legion/LegionRequests.h"

// ---------------------------------------------------------------- the battle for a city

// Inspires the player's troops, for prestige or for gold.
class XCRAllianceAddBuff : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceAddBuff, XCRAllianceBasic, requestPackage)
    XL_PARAM(int, Type)  // as the alliance definition numbers the ways to pay
    XL_PARAM(int, Value)
};

// Takes a seat where the legion gathers, or asks who sits where.
class XCRAllianceTogether : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceTogether, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, CityId)
    XL_PARAM(int, Statue)  // 1 takes the seat, 0 only asks
    XL_PARAM(int, SeatNum)
};

// Leaves the gathering.
class XCRAllianceQuitFight : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceQuitFight, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, CityId)
};

// Looks up somebody who sits at the gathering, or makes him leave.
class XCRAllianceSearchByUseridInfo : public XCAsObject {
    XL_RECORD(XCRAllianceSearchByUseridInfo, XCAsObject, requestPackage)
    XL_PARAM(std::string, UserId)
    XL_PARAM(int, Statue)  // 1 looks up, 2 makes leave
};

// Never sent.
class XCRAllianceGongTogether : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceGongTogether, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, CityId)
};

// Never sent.
class XCRAllianceLevelUnion : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceLevelUnion, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, CityId)
};

// The battle that a mail reports.
class XCRAllianceBattleReplay : public XCAsObject {
    XL_RECORD(XCRAllianceBattleReplay, XCAsObject, requestPackage)
    XL_PARAM(std::string, ReplayBattleUid)
};

// ---------------------------------------------------------------- the war of two legions for flags

// Never sent.
class XCRAllianceWar : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceWar, XCRAllianceBasic, requestPackage)
    XL_PARAM(bool, CancelMatchWar)
    XL_PARAM(std::string, WarInfoUid)
};

// Attacks the player at an enemy position.
class XCRAllianceWarBattle : public XCRPlayerBattle {
    XL_RECORD(XCRAllianceWarBattle, XCRPlayerBattle, requestPackage)
};

class XCRAllianceWarSpyTarget : public XCRPlayerBattle {
    XL_RECORD(XCRAllianceWarSpyTarget, XCRPlayerBattle, requestPackage)
};

// What the window of an enemy position shows.
class XCRAllianceWarEnemyUi : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceWarEnemyUi, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, Uid)  // of the player there
};

// What the window of a friendly position shows.
class XCRAllianceWarFriendUi : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceWarFriendUi, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, Uid)  // of the player there
};

class XCRAllianceWarEnterScene : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceWarEnterScene, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, WarInfoUid)
};

class XCRAllianceWarLog : public XCRAllianceBasic {
    XL_RECORD(XCRAllianceWarLog, XCRAllianceBasic, requestPackage)
    XL_PARAM(std::string, WarInfoUid)
};
