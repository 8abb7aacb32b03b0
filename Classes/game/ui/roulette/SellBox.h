#pragma once

#include "game/ui/roulette/BoxCountsPage.h"

class XActionDefault;

// The page on which the player chooses a colour and opens its boxes one by one.
class SellBox : public BoxCountsPage {
    XL_LAYOUT(SellBox, BoxCountsPage, "OpenBox")
    using BoxCountsPage::init;
    bool init() override;

    XL_NODE(XLLabelTTF, LableDetail)  // the title
    XL_NODE(XLLabelTTF, LableCon)     // the description
    XL_HANDLER(btnOpenBox)
    XL_HANDLER(clickBuyBox)  // of the chosen colour
    XL_HANDLER(btnHDBuy)     // of the colour above the button

    // Chooses white.
    virtual void refreshUI() { colorClicked(1); }
    // Shows the chosen colour as the profile and the state have it now.
    virtual void loadInit();

private:
    void colorClicked(int color) override;
    void profileChanged() override { loadInit(); }
    void handleS(XActionDefault* action);
    void show(int tag, bool isShown);

    int _color = 1;
};
