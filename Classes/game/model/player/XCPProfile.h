#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// A text that the server keeps with the player.
class XCPProfile : public XCOwnedItem {
    XL_OWNED(XCPProfile, XCOwnedItem, playerPackage, "pProfiles")
    XL_FIELD(std::string, Value)
    XL_FIELD(long long, Timestamp)
};
