#pragma once

#include "game/scene/map/XController.h"

// The port of the home city, where commissions for the player's talents come in.
class XControllerPort : public XController {
    XL_CLASS(XControllerPort, XController)
    using XController::init;
    bool init() override;
    void notifyClicked() override;
};
