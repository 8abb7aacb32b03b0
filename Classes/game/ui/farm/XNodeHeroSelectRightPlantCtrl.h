#pragma once

#include "game/ui/common/hero/XHeroSelectSidePanel.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The hero picker's side panel for the farm: who works there, and the way to it.
class XNodeHeroSelectRightPlantCtrl : public XHeroSelectSidePanel {
    XL_LAYOUT(XNodeHeroSelectRightPlantCtrl, XHeroSelectSidePanel, "hero_select_right_down_plant")
    XL_NODE(XLMenuItem, EnterFarm)
    XL_HANDLER(enterFarmClicked)
    XL_HANDLER(buttonHeadClicked)

    using XHeroSelectSidePanel::init;
    bool init() override;
    void refreshUI(const std::string& heroUid) override;
    // Also in the bar of the farm, when the picker lies over it.
    void showWorker(const std::string& heroUid) override;

private:
    void handleEnd(XActionDefault* answer);
};
