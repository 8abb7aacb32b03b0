#pragma once

#include "game/ui/common/navigation/XUITabPanelController.h"

// The rankings. A page is kept once it has been seen, so that each asks the server once.
class XUITopController : public XUITabPanelController {
    XL_CLASS(XUITopController, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;
};
