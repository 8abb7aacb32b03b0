#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The codes of battles against troops. The battle definition has them too, and there the game reads them.
class XCGBattlePVEDefinition : public XCAsObject {
    XL_RECORD(XCGBattlePVEDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, AttackTypeNormal)
    XL_FIELD(int, AttackTypeEnforce)
    XL_FIELD(int, AttactTypeNull)
    XL_FIELD(int, ResultWin)
    XL_FIELD(int, ResultLose)
    XL_FIELD(int, ResultDraw)
    XL_FIELD(XCAsObject*, FightTimes)
    XL_FIELD(int, TroopTypeNormal)
    XL_FIELD(int, TroopTypeEquip)
    XL_FIELD(int, TroopTypeHero)
};
