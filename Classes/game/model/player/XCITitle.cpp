/*
 * Registers the class for noble titles.
 */
#include "game/model/player/XCITitle.h"

XL_REGISTER(XCITitle)
