/*
 * Registers the kind of equipment and both records of a piece.
 */
#include "game/model/equipment/EquipmentRecords.h"

XL_REGISTER(XCIEquip)
XL_REGISTER(XCPEquip)
XL_REGISTER(XCPEquipBak)
