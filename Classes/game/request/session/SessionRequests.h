#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// Tells the server that the player is still there.
class XCRHeartbeat : public XCAsObject {
    XL_RECORD(XCRHeartbeat, XCAsObject, requestPackage)
};

// Fetches the player's data; the last step of a login.
class XCRLoginAfterData : public XCAsObject {
    XL_RECORD(XCRLoginAfterData, XCAsObject, requestPackage)
};

// Fetches a file that the server keeps for clients.
class XCRClientFile : public XCAsObject {
    XL_RECORD(XCRClientFile, XCAsObject, requestPackage)
    XL_PARAM(std::string, Channel)
    XL_PARAM(std::string, Platform)
    XL_PARAM(std::string, File)
};
