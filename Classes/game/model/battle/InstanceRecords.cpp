/*
 * Registers the campaign's chapters, troops and enemies, the player's progress and the tower's
 * floors.
 */
#include "game/model/battle/InstanceRecords.h"

XL_REGISTER(XCIInstance)
XL_REGISTER(XCInstance)
XL_REGISTER(XCPInstance)
XL_REGISTER(XCITroop)
XL_REGISTER(XCIEnemy)
XL_REGISTER(XCITower)
