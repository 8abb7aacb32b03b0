/*
 * Registers the definition record that holds the countries' numbers.
 */
#include "game/model/world/XCGCountryDefinition.h"

XL_REGISTER(XCGCountryDefinition)
