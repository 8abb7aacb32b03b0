/*
 * Registers the class that holds the membership settings.
 */
#include "game/model/recharge/XCGShortVipDefinition.h"

XL_REGISTER(XCGShortVipDefinition)
