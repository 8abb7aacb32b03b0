/*
 * Registers the four classes for the public mines.
 */
#include "game/model/mine/MineRecords.h"

XL_REGISTER(XCGMineDefinition)
XL_REGISTER(XCIMine)
XL_REGISTER(XCPMine)
XL_REGISTER(XCMineInfo)
