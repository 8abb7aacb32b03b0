#pragma once

#include "game/scene/map/XController.h"

// A figure that leads somewhere, and can be tapped from the start.
class XControllerEntrance : public XController {
    XL_CLASS(XControllerEntrance, XController)
    using XController::init;
    bool init() override;
};
