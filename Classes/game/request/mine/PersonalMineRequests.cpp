/*
 * Registers the requests about personal mines, both for working the player's own and for stealing
 * from those of others.
 */
#include "game/request/mine/PersonalMineRequests.h"

XL_REGISTER(XCRInitPersonalMine)
XL_REGISTER(XCRPersonalMineGetHeros)
XL_REGISTER(XCRStartPersonalMine)
XL_REGISTER(XCREndPersonalMine)
XL_REGISTER(XCRHarvestPersonalMine)
XL_REGISTER(XCRHeroPersonalMine)
XL_REGISTER(XCRGetUserPersonalMine)
XL_REGISTER(XCRInitStolenPersonalMine)
XL_REGISTER(XCRStolenPersonalMine)
