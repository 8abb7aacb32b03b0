#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

#include <utility>

// The server's settings for equipment.
class XCGEquipDefinition : public XCAsObject {
    XL_RECORD(XCGEquipDefinition, XCAsObject, definitionPackage)
    XL_FIELD(float, ItemSellRebate)
    XL_FIELD(float, EquipEnhancedDownRebate)
    XL_FIELD(Array*, EquipSearchAddress)
    XL_FIELD(Array*, EquipSearchGuy)
    XL_FIELD(long long, EquipEnhacedTime)
    XL_FIELD(int, EquipSearchCd)
    XL_FIELD(int, AddAttrMultiplier)
    XL_FIELD(int, AddAttrMax)

    // What it is bought and sold for
    XL_FIELD(int, ExchangeTypePurpleC)
    XL_FIELD(int, ExchangeTypeOrangeC)
    XL_FIELD(int, SaleTypeCoin)
    XL_FIELD(int, SaleTypeGold)
    XL_FIELD(int, SaleTypeCrystalExchange)  // what the crystal exchange offers
    XL_FIELD(int, SaleTypeSearch)

    // By part. The keys are the codes of the parts.
    XL_FIELD(XCAsObject*, MainProperty)      // the key of the XCPEquip field that counts most
    XL_FIELD(XCAsObject*, MainPropertyName)  // what the player reads for it

    XL_FIELD(float, EnhancedRebates)  // of the coins, when lowered; 1 is all
    XL_FIELD(int, InlayNeedCoin)
    XL_FIELD(int, HoleNum)

    // The codes of the parts, from 0: a hero wears each at that place of his list
    XL_FIELD(int, EquipTypeHelmet)
    XL_FIELD(int, EquipTypeWeapon)
    XL_FIELD(int, EquipTypeShield)
    XL_FIELD(int, EquipTypeArmor)
    XL_FIELD(int, EquipTypeMounts)
    XL_FIELD(int, EquipTypeBook)
    XL_FIELD(int, EquipTypeTreasure)

    // Enhancing and refining. The normal kind is paid in coins, the others in gold.
    XL_FIELD(int, EnforceGoldNum)  // for an enhancement that cannot fail
    XL_FIELD(long long, EnhancedLevelUpCDTime)
    XL_FIELD(int, RefiningNormalNeed)
    XL_FIELD(int, RefiningHighNeed)
    XL_FIELD(int, RefiningSpecialNeed)
    XL_FIELD(int, RefiningTypeEquip)
    XL_FIELD(int, RefiningTypeNormal)
    XL_FIELD(int, RefiningTypeHigh)
    XL_FIELD(int, RefiningTypeSpecial)

    XL_FIELD(XCAsObject*, EquipColors)  // a quality's colour as the text "RRGGBB"
    XL_FIELD(bool, OpenShopRecruit)
    XL_FIELD(int, ShopRecruitNum)
    XL_FIELD(std::string, PackageType)      // "…@tab+tab" for each category of the bag, parted by "&"
    XL_FIELD(std::string, PackageShowType)  // "tab+tab@code+code" for each kind of bag, parted by "&"
    XL_FIELD(int, ReandomEquip1)            // percent that an exchanged piece may lack, at least
    XL_FIELD(int, ReandomEquip2)            // and at most
    XL_FIELD(bool, OppEquipBooean)
    XL_FIELD(int, OppEquipNum)
    XL_FIELD(int, ReandomNum2)
    XL_FIELD(int, EquipRemoveMaxCoin)  // who has as many coins can sell nothing
};

// The lowest and the highest value that an exchanged piece may come with.
std::pair<int, int> exchangedValueRange(int value, const XCGEquipDefinition* definition);
