/*
 * Registers XCTop, the record for a row of a ranking.
 */
#include "game/model/user/XCTop.h"

XL_REGISTER(XCTop)
