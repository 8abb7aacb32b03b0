#pragma once

#include "game/ui/common/navigation/XUITabPanelController.h"

// Tells a young player what to do each day and how to grow stronger, and takes him there.
class XUINewPlayerHelperController : public XUITabPanelController {
    XL_CLASS(XUINewPlayerHelperController, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;
};
