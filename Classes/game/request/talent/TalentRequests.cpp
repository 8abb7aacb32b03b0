/*
 * Registers the requests that show, install, strengthen and refine hero talents.
 */
#include "game/request/talent/TalentRequests.h"

XL_REGISTER(XCRTalent)
XL_REGISTER(XCRTalentClear)
XL_REGISTER(XCRTalentPackageShow)
XL_REGISTER(XCRTalentProperty)
XL_REGISTER(XCRTalentRightShow)
XL_REGISTER(XCRTalentTask)
