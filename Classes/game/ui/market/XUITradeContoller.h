#pragma once

#include "game/ui/navigation/XUITabPanelController.h"

// The market, where crop is traded.
class XUITradeContoller : public XUITabPanelController {
    XL_CLASS(XUITradeContoller, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;
};
