/*
 * Registers the three classes for the players' own mines.
 */
#include "game/model/mine/PersonalMineRecords.h"

XL_REGISTER(XCPersonalMine)
XL_REGISTER(XCPPersonalMine)
XL_REGISTER(XCPersonalMineRecord)
