/*
 * Registers the class for texts kept with the player.
 */
#include "game/model/player/XCPProfile.h"

XL_REGISTER(XCPProfile)
