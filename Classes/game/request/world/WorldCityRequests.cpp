/*
 * Registers the requests for viewing, attacking, collecting from and polling world cities.
 */
#include "game/request/world/WorldCityRequests.h"

XL_REGISTER(XCRCityView)
XL_REGISTER(XCRCityApplyAttack)
XL_REGISTER(XCRCityGainsCoin)
XL_REGISTER(XCRCityGainsCrop)
XL_REGISTER(XCRCityButtonShow)
