#pragma once

#include "game/model/ServerPackages.h"
#include "service/object/XCAsObject.h"

// The server's settings for the grain trade.
class XCGMarkeDefinition : public XCAsObject {
    XL_RECORD(XCGMarkeDefinition, XCAsObject, definitionPackage)
    XL_FIELD(int, CropDealTypeIdBuy)  // what a deal sends for buying
    XL_FIELD(int, CropDealTypeIdSell)
    XL_FIELD(float, CropPrice)  // silver for one unit of grain
    XL_FIELD(float, CropBlackMarketPrice)
    XL_FIELD(int, CropBox)  // below 1 no prize wheel is shown, at 1 the first, above it the second
};
