#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// Spins a roulette (box), opens a box (sellBox) or buys boxes (neither).
class XCRLuoPanBox : public XCAsObject {
    XL_RECORD(XCRLuoPanBox, XCAsObject, requestPackage)
    XL_FIELD(int, StopNum)       // where the pointer came to rest, from 1
    XL_FIELD(bool, LongOrShort)  // true for the long roulette
    XL_FIELD(bool, Box)
    XL_FIELD(bool, SellBox)
    XL_FIELD(int, ColorBox)  // 1 white, 2 green, 3 blue, 4 yellow, 5 red, 6 purple, 7 orange
    XL_FIELD(int, BoxNum)
    XL_FIELD(int, OneAgain)  // 1 when the last spin won this one
};
