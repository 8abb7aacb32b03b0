#pragma once

#include "game/ui/roulette/BoxCountsPage.h"

// A panel on which boxes are bought, but not opened.
class ZolNewBox : public BoxCountsPage {
    XL_LAYOUT(ZolNewBox, BoxCountsPage, "LunPanBox")
    using BoxCountsPage::init;
    bool init() override;

    XL_NODE(XLNode, Container)

    virtual void refreshUI() { showCounts(); }

private:
    void colorClicked(int color) override;
};
