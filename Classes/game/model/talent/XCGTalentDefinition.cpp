/*
 * Registers XCGTalentDefinition, the record of the server's settings for talents.
 */
#include "game/model/talent/XCGTalentDefinition.h"

XL_REGISTER(XCGTalentDefinition)
