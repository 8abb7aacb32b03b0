#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for battles, and for what they lead to.
class XCGBattleDefinition : public XCAsObject {
    XL_RECORD(XCGBattleDefinition, XCAsObject, definitionPackage)
    XL_FIELD(std::string, PvpSearchMy)
    XL_FIELD(std::string, PvpSearchOther)
    XL_FIELD(int, FightingProcessSaveDay)
    XL_FIELD(int, NationalIntegralRewardType)
    XL_FIELD(int, NationalIntegralRewardNum)
    XL_FIELD(float, PVPWinNationalIntegralAdd)
    XL_FIELD(float, PVPLossNationalIntegralMinus)
    XL_FIELD(int, PrestigeMin)
    XL_FIELD(bool, IsDoubleeExploits)
    XL_FIELD(std::string, DoubleeExploitsStartTime)
    XL_FIELD(std::string, DoubleeExploitsEndTime)
    XL_FIELD(int, PvpSearchRangeZ)
    XL_FIELD(int, PvpSearchRangeF)
    XL_FIELD(float, PvpLosePrestigeF)
    XL_FIELD(Array*, LuoyangLevelAdd)
    XL_FIELD(int, LuoyangTimes)
    XL_FIELD(int, LuoyangBattleFreeLimit)  // free challenges in the drill arena
    XL_FIELD(int, LuoyangBattleLimitGold)  // for the first paid one; each further costs twice as much
    XL_FIELD(long long, LuoyangCDTime)
    XL_FIELD(int, LuoyangRewardTimeH)
    XL_FIELD(int, OneKeyGold)      // for attacking a troop in one go
    XL_FIELD(int, BossOneKeyGold)  // for the world boss
    XL_FIELD(bool, IsBossOneKey)
    XL_FIELD(bool, IsToken)
    XL_FIELD(bool, IsOpenOneKey)
    XL_FIELD(int, Margin)
    XL_FIELD(float, MarginNum)
    XL_FIELD(int, FistStrikeMax)
    XL_FIELD(int, FistStrikeMin)
    XL_FIELD(int, IsFristStrikeFight)  // a number, unlike its name
    XL_FIELD(int, FristStrikeFightNum)
    XL_FIELD(Array*, FristAddFromItitle)
    XL_FIELD(Array*, FristAddFromPkValue)
    XL_FIELD(float, IsAtkOrdinary)
    XL_FIELD(float, IsAtkOrdinaryMove)
    XL_FIELD(float, IsAtkOrdinaryTeShuAid)
    XL_FIELD(float, IsAtkOrdinaryTeShuAidMove)
    XL_FIELD(float, IsAtkOrdinaryTeShuAtk)
    XL_FIELD(float, IsAtkOrdinaryTeShuAtkMove)
    XL_FIELD(float, IsAtkSkill)
    XL_FIELD(float, IsAtkSkillMove)
    XL_FIELD(float, IsAtkAid)
    XL_FIELD(float, IsAtkAidMove)
    XL_FIELD(float, FightGetGoldProbability)
    XL_FIELD(int, FightGetGoldNum)
    XL_FIELD(Array*, SoldierRestoreStage)
    XL_FIELD(Array*, SoldierRestorePer)
    XL_FIELD(int, InstancePayedGold)  // for attacking a troop more often than it allows
    XL_FIELD(int, PvpTypeNomal)
    XL_FIELD(int, PvpTypeReAtk)              // code of a counter-attack
    XL_FIELD(int, ReAtkNeedGold)             // for a counter-attack
    XL_FIELD(int, SpyNeedGold)               // for a look at another player's city
    XL_FIELD(std::string, Key_FightProcess)  // the property of an answer that holds the fight
    XL_FIELD(long long, TowerFloorTimes)
    XL_FIELD(long long, TowerQueueMax)
    XL_FIELD(long long, TowerSpacing)
    XL_FIELD(float, PvpPlunderF)
    XL_FIELD(long long, AtkedProtectOneLevel)
    XL_FIELD(int, AtkedProtectMaxLevel)
    XL_FIELD(long long, AtkedProtectMaxTime)
    XL_FIELD(int, BattleResult1)
    XL_FIELD(int, BattleResult2)
    XL_FIELD(int, BattleResult3)
    XL_FIELD(int, BattleResult4)
    XL_FIELD(int, BattleResult5)
    XL_FIELD(int, BattleResult6)
    XL_FIELD(int, BattleResult7)
    XL_FIELD(int, BattleResult8)
    XL_FIELD(int, BattleResult9)
    XL_FIELD(long long, BattleTimeStage)
    XL_FIELD(long long, BattleTimeCDMax)
    XL_FIELD(int, AttackTypeNormal)
    XL_FIELD(int, AttackTypeEnforce)
    XL_FIELD(int, AttactTypeNull)
    XL_FIELD(int, ResultWin)
    XL_FIELD(int, ResultLose)
    XL_FIELD(int, ResultDraw)
    XL_FIELD(int, RaidersNum)
    XL_FIELD(bool, IsRaiderShow)  // the raiders' button starts their battle at once
    XL_FIELD(bool, UsePvpPoint)   // the ranking shows points
    XL_FIELD(bool, PvpGiveCoin)
    XL_FIELD(int, AddPvpPointTimes)
    XL_FIELD(int, DeletePvpPointTimes)
    XL_FIELD(std::string, OpenPvpPointTime)
    XL_FIELD(std::string, ClosePvpPointTime)
    XL_FIELD(bool, OpneEmptyFormulaterCity)
    XL_FIELD(int, LuoyangbattlePost)
    XL_FIELD(int, CityProtectLevel)
    XL_FIELD(float, FuzhuBaodi)
    XL_FIELD(int, ReadyTime)
    XL_FIELD(std::string, BattleLossString)  // "level_tag,tag" parted by "@": hints hidden up to that level
    XL_FIELD(bool, FastBattleResult)         // a replay can be skipped only after the round below
    XL_FIELD(int, FastBattleNum)
    XL_FIELD(XCAsObject*, FightTimes)
    XL_FIELD(int, TroopTypeNormal)
    XL_FIELD(int, TroopTypeEquip)  // an elite troop
    XL_FIELD(int, TroopTypeHero)   // led by a hero
    XL_FIELD(Array*, FightHerosProtect)
    XL_FIELD(Array*, FightArmyProtect)
    XL_FIELD(Array*, FightLevelProtect)
    XL_FIELD(Array*, FightSoldierProtect)
    XL_FIELD(std::string, GoldRob)
    XL_FIELD(std::string, CropRob)
    XL_FIELD(std::string, ExploitsRob)
    XL_FIELD(std::string, PrestigeRob)
    XL_FIELD(int, BaiZhanRefreshGold)
    XL_FIELD(int, BaizhanAddMinute)
    XL_FIELD(bool, OpenIsAddAdd)
    XL_FIELD(bool, OpenIsAddResFather)
    XL_FIELD(bool, OpenTargetUserFlush)
    XL_FIELD(int, UnLoginDay)
    XL_FIELD(int, UnLoginLevel)
    XL_FIELD(bool, OpenNewCrit)  // critical hits are numbers from 9000000 on, else from 100000
    XL_FIELD(int, SearchPVPBadLimitNum)
    XL_FIELD(int, SearchPVPBadLimitGold)
};
