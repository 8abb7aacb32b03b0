/*
 * Registers the specifications of buildings and technologies and the player's own records of both.
 */
#include "game/model/building/BuildingRecords.h"

XL_REGISTER(XCIBuilding)
XL_REGISTER(XCPBuilding)
XL_REGISTER(XCITech)
XL_REGISTER(XCPTech)
