/*
 * Registers the four farm records: seed, plot, farm and warehouse entry.
 */
#include "game/model/farm/FarmRecords.h"

XL_REGISTER(XCISeed)
XL_REGISTER(XCPlant)
XL_REGISTER(XCPPlant)
XL_REGISTER(XCPlantTool)
