#pragma once

#include "game/ui/common/navigation/XUITabPanelController.h"

// The government office: taxes, the player's title and his captives.
class XUIRemainsController : public XUITabPanelController {
    XL_CLASS(XUIRemainsController, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;
};
