/*
 * Registers the requests that enable a formation, raise its level and place heroes.
 */
#include "game/request/hero/FormationRequests.h"

XL_REGISTER(XCRFormationEnable)
XL_REGISTER(XCRFormationLevelUp)
XL_REGISTER(XCRHeroDeployFormation)
