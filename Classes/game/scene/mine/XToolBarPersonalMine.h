// What lies above the private mines: the left half of the status menu, and the bar with the thefts.
#pragma once

#include "game/scene/plots/XToolbarPlots.h"

class XToolbarPrivateMines : public XToolbarPlots {
    XL_CLASS(XToolbarPrivateMines, XToolbarPlots)

protected:
    bool initWithBar(bool isVisit);
};

class XToolBarPersonalMine : public XToolbarPrivateMines {
    XL_CLASS(XToolBarPersonalMine, XToolbarPrivateMines)
    bool init() override { return initWithBar(false); }
};

// With the owner's name.
class XToolBarPersonalMine_Stolen : public XToolbarPrivateMines {
    XL_CLASS(XToolBarPersonalMine_Stolen, XToolbarPrivateMines)
    bool init() override;
};
