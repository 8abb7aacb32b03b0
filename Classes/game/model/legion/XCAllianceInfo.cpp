/*
 * Registers the legion record, with its technologies, pay and war.
 */
#include "game/model/legion/XCAllianceInfo.h"

XL_REGISTER(XCAllianceInfo)
