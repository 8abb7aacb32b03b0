#pragma once

#include "game/ui/common/navigation/XUITabPanelController.h"

// The window of the listed tasks, which has one page.
class XUITaskController : public XUITabPanelController {
    XL_CLASS(XUITaskController, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;
};
