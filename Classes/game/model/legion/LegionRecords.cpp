/*
 * Registers the legion war, the opponent search and the player's membership.
 */
#include "game/model/legion/LegionRecords.h"

XL_REGISTER(XCAllianceInfoWar)
XL_REGISTER(XCAllianceRandomGroupUid)
XL_REGISTER(XCPAlliance)
