/*
 * Registers the record class for a master and apprentice pair; it has no logic.
 */
#include "game/model/apprentice/XCPShiTu.h"

XL_REGISTER(XCPShiTu)
