/*
 * Registers both gem records and sorts gem types into holes.
 */
#include "game/model/equipment/GemRecords.h"

XL_REGISTER(XCIInlayItem)
XL_REGISTER(XCPInlayItem)

int gemHole(int gemType) {
    if (gemType < 0 || gemType > 18) return -1;
    if (gemType < 3) return gemType;
    // Types 3 to 6 share hole 3, and 7 to 18 share hole 4.
    return gemType < 7 ? 3 : 4;
}
