#pragma once

#include "game/scene/map/XController.h"

// A sight of the home city: it answers a tap, and that is all.
class XControllerSpecial : public XController {
    XL_CLASS(XControllerSpecial, XController)
    using XController::init;
    bool init() override;
};
