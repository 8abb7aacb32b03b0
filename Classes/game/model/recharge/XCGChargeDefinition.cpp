/*
 * Registers the class that holds the payment settings.
 */
#include "game/model/recharge/XCGChargeDefinition.h"

XL_REGISTER(XCGChargeDefinition)
