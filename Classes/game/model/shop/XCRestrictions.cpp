/*
 * Registers XCRestrictions, the record that counts a player's limited purchases.
 */
#include "game/model/shop/XCRestrictions.h"

XL_REGISTER(XCRestrictions)
