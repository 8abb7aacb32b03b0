/*
 * Registers the settings record whose fields its header declares.
 */
#include "game/model/apprentice/XCGShiTuDefinition.h"

XL_REGISTER(XCGShiTuDefinition)
