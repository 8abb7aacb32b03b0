#pragma once

#include "game/ui/common/plots/XNodePlotBar.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The bar of the private mines: the thefts, the ways to other players' mines, and the ways back.
class XNodePersonalMine_bottom : public XNodePlotBar {
    XL_CLASS(XNodePersonalMine_bottom, XNodePlotBar)
    XL_NODE(XLMenuItem, Stolen)
    XL_NODE(XLMenuItem, Help)
    XL_NODE(XLMenuItem, ReturnCity)
    XL_NODE(XLMenuItem, NextMine)
    XL_NODE(XLMenuItem, MyMine)
    XL_NODE(XLMenuItem, Show)    // while the bar is out of view
    XL_NODE(XLMenuItem, NoShow)  // while it is in view
    XL_HANDLER(stealMineClicked)
    XL_HANDLER(helpClicked)
    XL_HANDLER(returnClicked)
    XL_HANDLER(nextMineClicked)
    XL_HANDLER(returnMyMineClicked)
    XL_HANDLER(shouClicked)  // slides it out
    XL_HANDLER(fangClicked)  // and back

    bool init() override;
    // Those for another player's mines, or for the own.
    void showButtons(bool isVisit);

private:
    void checkStolenClicked(XActionDefault* answer);
    void getUserFinesh(XActionDefault* answer);
    void slideAway(bool away);
};
