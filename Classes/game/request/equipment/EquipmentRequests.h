#pragma once

#include "game/request/RequestField.h"
#include "game/request/item/ItemRequests.h"

// ---------------------------------------------------------------- getting and selling

class XCREquipBuy : public XCRItemBasic {
    XL_RECORD(XCREquipBuy, XCRItemBasic, requestPackage)
    XL_PARAM(std::string, EquipItemId)  // of the specification
    XL_PARAM(int, MoneyId)              // as the equipment definition numbers the currencies
    XL_PARAM(int, ShopType)
};

class XCREquipOnekeySell : public XCAsObject {
    XL_RECORD(XCREquipOnekeySell, XCAsObject, requestPackage)
    XL_PARAM(std::string, EquipUids)  // each followed by "@"
};

// Sends somebody to look for equipment.
class XCREquipSearch : public XCRItemBasic {
    XL_RECORD(XCREquipSearch, XCRItemBasic, requestPackage)
    XL_PARAM(int, AddressNum)  // the place
    XL_PARAM(int, GuyNum)      // who goes
};

// ---------------------------------------------------------------- the forge

class XCREquipEnhancedUp : public XCRItemBasic {
    XL_RECORD(XCREquipEnhancedUp, XCRItemBasic, requestPackage)
    XL_PARAM(bool, IsPayedEnhanced)  // pays with gold
    XL_PARAM(bool, IsTenEnhanced)
};

class XCREquipEnhancedDown : public XCRItemBasic {
    XL_RECORD(XCREquipEnhancedDown, XCRItemBasic, requestPackage)
    XL_PARAM(bool, IsAll)  // all the way down
};

class XCREquipRefining : public XCRItemBasic {
    XL_RECORD(XCREquipRefining, XCRItemBasic, requestPackage)
    XL_PARAM(int, RefiningType)                    // as the equipment definition numbers the ways to refine
    XL_PARAM(std::string, EquipMaterialPEquipUid)  // what is melted for it
};

// What a refining changed.
class XCREquipRefiningResult : public XCRItemBasic {
    XL_RECORD(XCREquipRefiningResult, XCRItemBasic, requestPackage)
    XL_PARAM(int, CritChange)
    XL_PARAM(int, BeatbackChange)
    XL_PARAM(int, DecreaseChange)
};

// Takes a refining back.
class XCREquipRefiningCancel : public XCREquipRefiningResult {
    XL_RECORD(XCREquipRefiningCancel, XCREquipRefiningResult, requestPackage)
};

// ---------------------------------------------------------------- gems

class XCREquipInlay : public XCRItemBasic {
    XL_RECORD(XCREquipInlay, XCRItemBasic, requestPackage)
    XL_PARAM(std::string, GemUid)
    XL_PARAM(int, HoleIndex)  // 0 to 4
};

class XCREquipUninlay : public XCREquipInlay {
    XL_RECORD(XCREquipUninlay, XCREquipInlay, requestPackage)
    XL_PARAM(bool, UseFreeDegrade)  // uses up a card that keeps the gem's grade
};

// Makes better gems out of several.
class XCRGemComposite : public XCRItemBasic {
    XL_RECORD(XCRGemComposite, XCRItemBasic, requestPackage)
    XL_PARAM(int, GemComActionType)  // one gem or all: codes of the gem definition
};
