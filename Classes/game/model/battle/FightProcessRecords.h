#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// Fights that the server keeps for replays. The texts are what the battle scene plays.

class XCFightingProcessSave : public XCOwnedItem {
    XL_RECORD(XCFightingProcessSave, XCOwnedItem, battlePackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(long long, InsertTime)
    XL_FIELD(std::string, FightProcessS)
};

// A battle between legions.
class XCAllianceFightingSave : public XCOwnedItem {
    XL_RECORD(XCAllianceFightingSave, XCOwnedItem, battlePackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(Array*, FightProcessS1)
    XL_FIELD(Array*, FightProcessS2)
    XL_FIELD(Array*, FightProcessS3)
    XL_FIELD(std::string, Reward)
    XL_FIELD(long long, InsertTime)
};

// One fight of a war between legions.
class XCAllianceFightingWarSave : public XCOwnedItem {
    XL_RECORD(XCAllianceFightingWarSave, XCOwnedItem, battlePackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(long long, InsertTime)
    XL_FIELD(std::string, FightProcess)
};

// Who raided a troop, and how. The lists run side by side.
class XCBattleRaiders : public XCOwnedItem {
    XL_RECORD(XCBattleRaiders, XCOwnedItem, battlePackage)
    XL_FIELD(long long, SerialVersionUID)
    XL_FIELD(std::string, Id)
    XL_FIELD(Array*, Name)
    XL_FIELD(Array*, Level)
    XL_FIELD(Array*, FightProcess)
};
