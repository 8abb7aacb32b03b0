#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// What the requests about something that the player owns share: equipment, gems, boxes, mails.
class XCRItemBasic : public XCAsObject {
    XL_RECORD(XCRItemBasic, XCAsObject, requestPackage)
    XL_PARAM(std::string, PItemUid)
};

class XCRItemSell : public XCRItemBasic {
    XL_RECORD(XCRItemSell, XCRItemBasic, requestPackage)
    XL_PARAM(std::string, ItemId)  // of the specification
};

// Opens a treasure box of the bag.
class XCROpenBox : public XCRItemBasic {
    XL_RECORD(XCROpenBox, XCRItemBasic, requestPackage)
};
