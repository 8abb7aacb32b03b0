/*
 * Registers the class for recharge groups.
 */
#include "game/model/recharge/XCGroupInfo.h"

XL_REGISTER(XCGroupInfo)
