/*
 * Registers the equipment and gem request records; derived ones such as XCREquipUninlay get their
 * own entry beside their base.
 */
#include "game/request/equipment/EquipmentRequests.h"

XL_REGISTER(XCREquipBuy)
XL_REGISTER(XCREquipOnekeySell)
XL_REGISTER(XCREquipSearch)
XL_REGISTER(XCREquipEnhancedUp)
XL_REGISTER(XCREquipEnhancedDown)
XL_REGISTER(XCREquipRefining)
XL_REGISTER(XCREquipRefiningResult)
XL_REGISTER(XCREquipRefiningCancel)
XL_REGISTER(XCREquipInlay)
XL_REGISTER(XCREquipUninlay)
XL_REGISTER(XCRGemComposite)
