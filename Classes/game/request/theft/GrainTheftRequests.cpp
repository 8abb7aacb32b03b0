/*
 * Registers the requests for finding and fighting players with stealable grain.
 */
#include "game/request/theft/GrainTheftRequests.h"

XL_REGISTER(XCRGetUserTest)
XL_REGISTER(XCRTouCaiUid)
