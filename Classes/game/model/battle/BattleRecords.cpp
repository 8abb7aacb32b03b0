/*
 * Registers the battle record, its three derived kinds, the log lines, the rank reward and the
 * country scores.
 */
#include "game/model/battle/BattleRecords.h"

XL_REGISTER(XCPBattle)
XL_REGISTER(XCPBattlePVE)
XL_REGISTER(XCPBattlePVP)
XL_REGISTER(XCPBattleTower)
XL_REGISTER(XCPPVPRecord)
XL_REGISTER(XCPLuoYangRecord)
XL_REGISTER(XCPLuoYangReward)
XL_REGISTER(XCNationalBattleIntegral)
