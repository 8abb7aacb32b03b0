#pragma once

#include "xlib/scene/XLToolbar.h"

// What lies over the map of a war of legions: a part of the city's menus, the war's top bar, and the way home.
class XToolbarJT_War : public XLToolbar {
    XL_CLASS(XToolbarJT_War, XLToolbar)
    bool init() override;
};
