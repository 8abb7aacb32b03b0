#pragma once

#include "game/ui/common/navigation/XUITabPanelController.h"

// The barracks, where soldiers are levied.
class XUISoldierController : public XUITabPanelController {
    XL_CLASS(XUISoldierController, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;
};
