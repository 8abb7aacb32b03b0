/*
 * Registers the record of a day's world boss fights.
 */
#include "game/model/battle/XCWorldBossRecord.h"

XL_REGISTER(XCWorldBossRecord)
