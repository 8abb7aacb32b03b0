#pragma once

#include "game/ui/common/navigation/XUITabPanelController.h"

// The window of the farm house, where the lord observes his people.
class XUIFarmHouseContoller : public XUITabPanelController {
    XL_CLASS(XUIFarmHouseContoller, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;
};
