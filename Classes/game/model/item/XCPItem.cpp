/*
 * Registers the bag item, the base of the player's boxes.
 */
#include "game/model/item/XCPItem.h"

XL_REGISTER(XCPItem)
