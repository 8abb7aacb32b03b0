/*
 * Registers the class that holds the mail settings.
 */
#include "game/model/mail/XCGMailDefinition.h"

XL_REGISTER(XCGMailDefinition)
