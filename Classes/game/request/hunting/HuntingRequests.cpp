/*
 * Registers the request records for hunting, one line per class the header declares.
 */
#include "game/request/hunting/HuntingRequests.h"

XL_REGISTER(XCRHuntingGameCheck)
XL_REGISTER(XCRGetGongJiang)
XL_REGISTER(XCRHuntingGameSelectHero)
XL_REGISTER(XCRCheckTodayCount)
XL_REGISTER(XCRAddReward)
XL_REGISTER(XCRHuntingGameLastWeekReceive)
