/*
 * Registers the item specification on which boxes and tools build.
 */
#include "game/model/item/XCIItem.h"

XL_REGISTER(XCIItem)
