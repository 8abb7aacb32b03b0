#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// Trading the crystals won in the hundred-battle tower. Kinds of goods: 1 equipment, 2 gems, 3 talents.

// What is on offer.
class XCRBaiZhanExchange : public XCAsObject {
    XL_RECORD(XCRBaiZhanExchange, XCAsObject, requestPackage)
    XL_PARAM(int, ChangeType)  // kind of goods
    XL_PARAM(int, FlushType)   // 0 shows the present offer, the kind of goods once more draws a new one
};

class XCRCrystalExchange : public XCAsObject {
    XL_RECORD(XCRCrystalExchange, XCAsObject, requestPackage)
    XL_PARAM(std::string, ItemId)
    XL_PARAM(int, Type)  // kind of goods
};

class XCRCrystalEquipExchange : public XCAsObject {
    XL_RECORD(XCRCrystalEquipExchange, XCAsObject, requestPackage)
    XL_PARAM(std::string, EquipItemId)
};
