/*
 * Registers the settings classes for gift bags and gift codes.
 */
#include "game/model/prize/GiftDefinitions.h"

XL_REGISTER(XCGGiftBagDefinition)
XL_REGISTER(XCGActiveCodeDefinition)
