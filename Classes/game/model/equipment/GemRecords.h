#pragma once

#include "game/model/item/XCIItem.h"
#include "game/model/item/XCPItem.h"

// A kind of gem that equipment is inlaid with.
class XCIInlayItem : public XCIItem {
    XL_RECORD(XCIInlayItem, XCIItem, specPackage)
    XL_FIELD(int, Type)   // see gemHole
    XL_FIELD(int, Grade)  // from 0; the player reads one more
    XL_FIELD(int, Value)
};

// Gems of one kind that the player has. Their level counts from 0 too.
class XCPInlayItem : public XCPItem {
    XL_RECORD(XCPInlayItem, XCPItem, playerPackage)
    XL_FIELD(int, Command)
    XL_FIELD(int, Force)
    XL_FIELD(int, Intel)
    XL_FIELD(int, Soldier)
    XL_FIELD(int, Normalatk)
    XL_FIELD(int, Normaldef)
    XL_FIELD(int, Tacatk)
    XL_FIELD(int, Tacdef)
    XL_FIELD(int, Magicatk)
    XL_FIELD(int, Magicdef)
    XL_FIELD(int, Crit)
    XL_FIELD(int, Beatback)
    XL_FIELD(int, Decrease)
    XL_FIELD(Array*, InlayItems)
};

// The hole of a piece of equipment, 0 to 4, that takes gems of this type; -1 for none.
int gemHole(int gemType);
