/*
 * Registers the two event records, the settings and the event kind.
 */
#include "game/model/event/EventRecords.h"

XL_REGISTER(XCGEventDefinition)
XL_REGISTER(XCIEvent)
