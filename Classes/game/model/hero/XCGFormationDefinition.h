#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for formations: the codes of the attributes that they raise.
class XCGFormationDefinition : public XCAsObject {
    XL_RECORD(XCGFormationDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, LevelMax)
    XL_FIELD(int, TypeNormalAtk)
    XL_FIELD(int, TypeNormalDef)
    XL_FIELD(int, TypeTacAtk)
    XL_FIELD(int, TypeTacDef)
    XL_FIELD(int, TypeMagicAtk)
    XL_FIELD(int, TypeMagicDef)
    XL_FIELD(int, TypeCrit)
    XL_FIELD(int, TypeBeatback)
    XL_FIELD(int, TypeDecrease)
};
