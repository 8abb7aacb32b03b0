#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// A chapter of the campaign. "Instance-1" is the first, and each names the next.
class XCIInstance : public XCItemSpec {
    XL_RECORD(XCIInstance, XCItemSpec, specPackage)
    XL_FIELD(std::string, LastInstance)  // the one before it
    XL_FIELD(std::string, NextInstance)
    XL_FIELD(int, Map)  // its number
    XL_FIELD(int, BuildingMaxLevel)
    XL_FIELD(std::string, Bonus)
};

class XCInstance : public XCItemSpec {
    XL_RECORD(XCInstance, XCItemSpec, specPackage)
    XL_FIELD(std::string, Map)
    XL_FIELD(Array*, Bonus)
};

// How far the player has come. The profile keeps none.
class XCPInstance : public XCOwnedItem {
    XL_OWNED(XCPInstance, XCOwnedItem, playerPackage, "pInstances")
    XL_FIELD(Array*, Results)
};

// A troop that stands on the map of an instance, on a floor of the tower or as the world boss.
class XCITroop : public XCItemSpec {
    XL_RECORD(XCITroop, XCItemSpec, specPackage)
    XL_FIELD(std::string, Cnname)
    XL_FIELD(std::string, Instance)
    XL_FIELD(int, BattleBg)
    XL_FIELD(std::string, LastTroop)  // the one before it: one chain runs through all instances
    XL_FIELD(std::string, NextTroop)  // empty for the last of the whole campaign
    XL_FIELD(int, Type)               // a troop's code of the battle definition
    XL_FIELD(int, Level)
    XL_FIELD(int, AttackTimes)   // negative: as often as the player likes
    XL_FIELD(std::string, Head)  // its picture
    XL_FIELD(int, TroopVar)
    XL_FIELD(int, Coin)
    XL_FIELD(int, Expolit)
    XL_FIELD(std::string, HeroId)
    XL_FIELD(std::string, SearchHero)
    XL_FIELD(std::string, Formation)
    XL_FIELD(int, FormationLevel)
    XL_FIELD(std::string, Enemy1)
    XL_FIELD(std::string, Enemy2)
    XL_FIELD(std::string, Enemy3)
    XL_FIELD(std::string, Enemy4)
    XL_FIELD(std::string, Enemy5)
    XL_FIELD(std::string, DropItem)  // of the specification, empty for none
    XL_FIELD(float, Odds)            // of the drop; 1 is always
    XL_FIELD(std::string, Dialog)
    XL_FIELD(Array*, Boxs)  // texts
    XL_FIELD(float, BoxOdds)
    XL_FIELD(Array*, Immunity)
    XL_FIELD(Array*, Auxiliary)
};

// An enemy in a troop.
class XCIEnemy : public XCItemSpec {
    XL_RECORD(XCIEnemy, XCItemSpec, specPackage)
    XL_FIELD(std::string, EnemyName)
    XL_FIELD(int, Level)
    XL_FIELD(std::string, Vocation)
    XL_FIELD(std::string, Icon)
    XL_FIELD(std::string, ArmyId)
    XL_FIELD(int, SoldierMax)
    XL_FIELD(int, SoldierMaxGrow)
    XL_FIELD(float, Command)
    XL_FIELD(float, Force)
    XL_FIELD(float, Intel)
    XL_FIELD(float, CommandGrow)
    XL_FIELD(float, ForceGrow)
    XL_FIELD(float, IntelGrow)
    XL_FIELD(int, Normalatk)
    XL_FIELD(int, Normaldef)
    XL_FIELD(int, Tacatk)
    XL_FIELD(int, Tacdef)
    XL_FIELD(int, Magicatk)
    XL_FIELD(int, Magicdef)
    XL_FIELD(int, NormalatkGrow)
    XL_FIELD(int, NormaldefGrow)
    XL_FIELD(int, TacatkGrow)
    XL_FIELD(int, TacdefGrow)
    XL_FIELD(int, MagicatkGrow)
    XL_FIELD(int, MagicdefGrow)
    XL_FIELD(int, Crit)
    XL_FIELD(int, Beatback)
    XL_FIELD(int, Decrease)
    XL_FIELD(int, CritGrow)
    XL_FIELD(int, BeatbackGrow)
    XL_FIELD(int, DecreaseGrow)
    XL_FIELD(std::string, Skill)
};

// A floor of the tower. The first is "Tower-1".
class XCITower : public XCItemSpec {
    XL_RECORD(XCITower, XCItemSpec, specPackage)
    XL_FIELD(int, Map)
    XL_FIELD(Array*, Troops)  // texts, the ids in the order in which they fight
    XL_FIELD(int, PurpleCrystal)
    XL_FIELD(int, Exploits)
    XL_FIELD(int, OrangeCrystal)
};
