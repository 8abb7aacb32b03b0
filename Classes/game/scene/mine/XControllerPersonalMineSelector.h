#pragma once

#include "game/scene/mine/XControllerMinePlot.h"

class XActionDefault;

// One of the player's own mines. A tap starts it, shows its work or harvests it.
class XControllerPersonalMineSelector : public XControllerMinePlot {
    XL_CLASS(XControllerPersonalMineSelector, XControllerMinePlot)

protected:
    void showState(const XCPersonalMine& mine) override;
    void tapped(XCPersonalMine* mine) override;

private:
    void harvest();
    void harvestServiceFinished(XActionDefault* answer);
};

// One of another player's. A tap robs it, or says why not.
class XControllerPersonalMineSelector_Stolen : public XControllerMinePlot {
    XL_CLASS(XControllerPersonalMineSelector_Stolen, XControllerMinePlot)
    void ready() override;

protected:
    void showState(const XCPersonalMine& mine) override;
    void tapped(XCPersonalMine* mine) override;

private:
    // Null when he may.
    static const char* whyNotRob(const XCPersonalMine& finished);
    void stolenServiceFinished(XActionDefault* answer);
};
