#pragma once

#include "xlib/scene/XLToolbar.h"

class XNodePVPProtectTime;

// What lies over the map of the world: the menus of the city, the player's protection and the countries' scores.
class XToolbarWorld : public XLToolbar {
    XL_CLASS(XToolbarWorld, XLToolbar)
    bool init() override;

    XNodePVPProtectTime* getProtectTime() const { return _protectTime; }

private:
    XNodePVPProtectTime* _protectTime = nullptr;
};
