/*
 * Registers the army specification; its fields are all in the header.
 */
#include "game/model/army/XCIArmy.h"

XL_REGISTER(XCIArmy)
