#pragma once

#include "game/ui/common/navigation/XUITabPanelController.h"

// The forge: its tabs enhance and refine equipment, and compose and inlay gems.
class XUIStrengthenContoller : public XUITabPanelController {
    XL_CLASS(XUIStrengthenContoller, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;
};
