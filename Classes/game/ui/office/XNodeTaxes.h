#pragma once

#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// Collects the city's taxes, free behind a cool-down or forced for gold, and spends the points that develop the city.
class XNodeTaxes : public XNodeProfilePage {
    XL_LAYOUT(XNodeTaxes, XNodeProfilePage, "remains_taxes")
    XL_NODE(XLLabelTTF, LabelTexesTimes)
    XL_NODE(XWq3LabelCDTime, LabelTaxesCD)
    XL_NODE(XLMenuItem, ButtonDev)
    XL_HANDLER(buttonTexesClicked)
    XL_HANDLER(buttonForeTexesClicked)
    XL_HANDLER(buttonTenTimesForeTexesClicked)
    XL_HANDLER(buttonDevTypeClicked)
    XL_HANDLER(buttonDevClicked)

    bool init() override;
    void onEnter() override;
    virtual void refreshUI();

protected:
    void profileChanged() override { refreshUI(); }

private:
    bool canPayForcing() const;
    // What it brings rises from the place.
    void collect(XActionDefault* action, Node* place);
    void texesSuccessed(Node* place, int coinGain, int goldGain);

    int _devType = 0;
};
