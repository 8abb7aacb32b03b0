#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for gems.
class XCGGemDefinition : public XCAsObject {
    XL_RECORD(XCGGemDefinition, XCAsObject, definitionPackage)
    XL_FIELD(std::string, GemItemGroupId)
    XL_FIELD(int, GemTypeAtk)
    XL_FIELD(int, GemTypeDef)
    XL_FIELD(int, GemTypeSoldier)
    XL_FIELD(int, GemTypeNotSleep)
    XL_FIELD(int, GemTypeNotDizzi)
    XL_FIELD(int, GemTypeNotDisordered)
    XL_FIELD(int, GemTypeNotReduceanger)
    XL_FIELD(int, GemTypeDisordered)
    XL_FIELD(int, GemTypeDizzi)
    XL_FIELD(int, GemTypeSleep)
    XL_FIELD(int, GemTypeReduceanger)
    XL_FIELD(int, GemTypeReduceInvinCible)
    XL_FIELD(int, GemTypeReduceNormalAtk)
    XL_FIELD(int, GemTypeReduceTacAtk)
    XL_FIELD(int, GemTypeReduceTacDef)
    XL_FIELD(int, GemTypeReduceMagicAtk)
    XL_FIELD(int, GemTypeReduceMagicDef)
    XL_FIELD(int, GemTypeNormalAtk)
    XL_FIELD(int, GemTypeAddHp)
    XL_FIELD(int, GemComActionTypeSingle)
    XL_FIELD(int, GemComActionTypeAll)
    XL_FIELD(int, GemMaterialNum)  // equal gems that make a better one
    XL_FIELD(int, GemCompositeMaxLevel)
    XL_FIELD(int, GemImmunityLevel)
    XL_FIELD(int, GemAuxiliaryLevel)
    XL_FIELD(std::string, AllNotSleep)
    XL_FIELD(std::string, AllNotDizzi)
    XL_FIELD(std::string, AllNotDisordered)
    XL_FIELD(std::string, AllNotReduceanger)
    XL_FIELD(int, InlayItemUninlayGold)  // for taking an unharmed gem out of hole 3
    XL_FIELD(std::string, OneSleep)
    XL_FIELD(std::string, OneDizzi)
    XL_FIELD(std::string, OneDisordered)
    XL_FIELD(std::string, OneReduceanger)
    XL_FIELD(std::string, OneReduceInvinCible)
    XL_FIELD(std::string, OneReduceNormalAtk)
    XL_FIELD(std::string, OneReduceTacAtk)
    XL_FIELD(std::string, OneReduceTacDef)
    XL_FIELD(std::string, OneReduceMagicAtk)
    XL_FIELD(std::string, OneReduceMagicDef)
    XL_FIELD(std::string, OneNormalAtk)
    XL_FIELD(std::string, OneAddHp)
    XL_FIELD(int, AuxiliaryInlayUninlayGold)  // out of hole 4
    XL_FIELD(std::string, AuxiliaryInlays)    // "…-number" of the goods on the workshop's third tab, parted by "@"
    XL_FIELD(bool, OpenMianYiInlays)          // the workshop deals in gems of immunity
    XL_FIELD(bool, OpenAuxiliaryInlays)       // and in auxiliary ones
};
