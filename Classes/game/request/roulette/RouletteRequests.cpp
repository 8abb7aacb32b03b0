/*
 * Registers the one request that spins roulettes and handles their boxes.
 */
#include "game/request/roulette/RouletteRequests.h"

XL_REGISTER(XCRLuoPanBox)
