#pragma once

#include "game/model/ServerPackages.h"
#include "game/request/RequestField.h"

// Spins a roulette (box), opens a box (sellBox) or buys boxes (neither).
class XCRLuoPanBox : public XCAsObject {
    XL_RECORD(XCRLuoPanBox, XCAsObject, requestPackage)
    XL_PARAM(int, StopNum)       // where the pointer came to rest, from 1
    XL_PARAM(bool, LongOrShort)  // true for the long roulette
    XL_PARAM(bool, Box)
    XL_PARAM(bool, SellBox)
    XL_PARAM(int, ColorBox)  // 1 white, 2 green, 3 blue, 4 yellow, 5 red, 6 purple, 7 orange
    XL_PARAM(int, BoxNum)
    XL_PARAM(int, OneAgain)  // 1 when the last spin won this one
};
