#pragma once

#include "game/ui/common/plots/XNodePlotBar.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The bar at the bottom right of a farm: its windows, the ways to other places, and the switches for sowing and digging.
class XNodePlant_Right : public XNodePlotBar {
    XL_CLASS(XNodePlant_Right, XNodePlotBar)
    bool init() override;

    XL_HANDLER(helpClicked)
    XL_HANDLER(warehouseClicked)
    XL_HANDLER(shopClicked)

    // --- The ways. They wait for the plots' requests.
    XL_NODE(XLMenuItem, OutClick)
    XL_NODE(XLMenuItem, Home)
    XL_NODE(XLMenuItem, Next)
    XL_NODE(XLMenuItem, StolenClick)
    XL_HANDLER(outClicked)
    XL_HANDLER(homeClicked)
    XL_HANDLER(nextClicked)
    XL_HANDLER(stolenClicked)

    // --- The modes
    XL_NODE(XLMenuItem, SowClick)
    XL_NODE(XLMenuItem, DeleteClick)
    XL_NODE(XLMenuItem, NoDeleteClick)
    XL_HANDLER(sowClicked)
    XL_HANDLER(deleteClicked)
    XL_HANDLER(noDeleteClicked)
    // Stores it, and shows the switches for it.
    void enterMode(const std::string& mode);

    // --- Out of sight and back
    XL_NODE(XLMenuItem, CloseClick)
    XL_NODE(XLMenuItem, OpenClick)
    XL_HANDLER(closeClicked)
    XL_HANDLER(openClicked)

private:
    template <class Request>
    void ask(void (XNodePlant_Right::*answered)(XActionDefault*));
    void checkStolenClicked(XActionDefault* answer);
    void checknextClicked(XActionDefault* answer);
    void getUserFinesh(XActionDefault* answer);
    void slideAndSwap(float distance, XLMenuItem* pressed, XLMenuItem* reverse);
};
