#pragma once

#include "game/model/ServerPackages.h"
#include "service/model/XCOwnedItem.h"

// Something that lies in the player's bag, counted in pieces.
class XCPItem : public XCOwnedItem {
    XL_OWNED(XCPItem, XCOwnedItem, playerPackage, "pItems")
    XL_FIELD(int, Level)
    XL_FIELD(int, ItemType)
    XL_FIELD(int, Number)
};
