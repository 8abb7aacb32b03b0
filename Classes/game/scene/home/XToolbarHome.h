#pragma once

#include "xlib/scene/XLToolbar.h"

// What lies over the home city.
class XToolbarHome : public XLToolbar {
    XL_CLASS(XToolbarHome, XLToolbar)
    bool init() override;
};
