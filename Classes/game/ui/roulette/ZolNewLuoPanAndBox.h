#pragma once

#include "game/ui/common/navigation/XUITabPanelController.h"

// The window of the treasure boxes and the two roulettes. The answer to "InitOpenRouletteAction" has to be stored in the
// BoxAndRouletteManager before it is made.
class ZolNewLuoPanAndBox : public XUITabPanelController {
    XL_CLASS(ZolNewLuoPanAndBox, XUITabPanelController)
    using XUITabPanelController::init;
    bool init() override;

    void viewDidLoad() override;

private:
    // Hides the tabs of what is closed, and moves the others up.
    virtual void refUi();
    void placeTab(int tag, bool isShown, float shift);

    bool _showBoxes = false, _showRoulette = false, _showShortRoulette = false;
};
