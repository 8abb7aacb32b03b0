/*
 * Registers the formation settings, which hold the codes of the attributes.
 */
#include "game/model/hero/XCGFormationDefinition.h"

XL_REGISTER(XCGFormationDefinition)
