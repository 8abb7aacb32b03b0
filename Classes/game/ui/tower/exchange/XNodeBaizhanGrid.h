#pragma once

#include "game/ui/common/list/DetailCard.h"
#include "game/ui/window/XNodeProfilePage.h"

class XActionDefault;
class XNodeBaiZhanInfo;

// A page of the crystal exchange: sixteen goods, and beside them the details of the chosen ones.
class XNodeBaizhanGrid : public XNodeProfilePage {
    XL_LAYOUT(XNodeBaizhanGrid, XNodeProfilePage, "baizhan_exchange")
    XL_NODE(Array, Units)  // the buttons of the grid, from the bottom row up
    XL_NODE(XLNode, RightContainer)
    XL_NODE(XLGraph, ChosenMark)
    XL_HANDLER(unitClicked)

protected:
    // The layout has both, and a page shows one of them.
    enum SideButton : int { Refresh = 20, Dress = 21 };
    bool initWith(SideButton button);

    // Remembers the goods of this unit as the chosen ones, and shows their details.
    virtual void choose(int /*index*/) {}
    virtual void buttonExchangeClicked(Ref*) {}

    // Null leaves the place empty.
    void showDetails(XNodeBaiZhanInfo* details, CardEntry entry);
    // Lets the name rise when the exchange has succeeded.
    void announce(XActionDefault* exchange, const std::string& name);
};
