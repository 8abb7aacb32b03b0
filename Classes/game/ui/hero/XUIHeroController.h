#pragma once

#include "game/ui/common/navigation/XUITabPanelController.h"

// The window of the player's heroes: their troops, training, equipment, recruiting and formations. Each page is an XNodeHeroBase.
class XUIHeroController : public XUITabPanelController {
    XL_CLASS(XUIHeroController, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;

    // Explains who strikes first.
    XL_HANDLER(showXG)
};
