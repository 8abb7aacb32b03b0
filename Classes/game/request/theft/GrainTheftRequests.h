#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// Players whose grain can be stolen.
class XCRGetUserTest : public XCAsObject {
    XL_RECORD(XCRGetUserTest, XCAsObject, requestPackage)
};

// Fights a player for his grain.
class XCRTouCaiUid : public XCAsObject {
    XL_RECORD(XCRTouCaiUid, XCAsObject, requestPackage)
    XL_PARAM(std::string, Uid)
};
