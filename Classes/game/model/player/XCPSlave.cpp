/*
 * Registers the class for captives.
 */
#include "game/model/player/XCPSlave.h"

XL_REGISTER(XCPSlave)
