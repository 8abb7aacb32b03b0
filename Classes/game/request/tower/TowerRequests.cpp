/*
 * Registers the requests that list and trade goods for tower crystals.
 */
#include "game/request/tower/TowerRequests.h"

XL_REGISTER(XCRBaiZhanExchange)
XL_REGISTER(XCRCrystalExchange)
XL_REGISTER(XCRCrystalEquipExchange)
