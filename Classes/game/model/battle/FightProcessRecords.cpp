/*
 * Registers the saved fights and the lists of a troop's raiders.
 */
#include "game/model/battle/FightProcessRecords.h"

XL_REGISTER(XCFightingProcessSave)
XL_REGISTER(XCAllianceFightingSave)
XL_REGISTER(XCAllianceFightingWarSave)
XL_REGISTER(XCBattleRaiders)
