/*
 * Registers the requests for heartbeats, login data and client files.
 */
#include "game/request/session/SessionRequests.h"

XL_REGISTER(XCRHeartbeat)
XL_REGISTER(XCRLoginAfterData)
XL_REGISTER(XCRClientFile)
