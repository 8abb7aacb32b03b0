#pragma once

#include "game/ui/common/navigation/XUITabPanelController.h"

// The market, where crop is traded.
class XUITradeContoller : public XUITabPanelController {
    XL_CLASS(XUITradeContoller, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;
};
