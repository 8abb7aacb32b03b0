// What a thief's name in a list of thefts opens: he can be put on the list of enemies, or be robbed in turn.
#pragma once

#include "xlib/panel/XLUIViewController.h"

class XActionDefault;

class XUIThiefWindow : public XLUIViewController {
    XL_CLASS(XUIThiefWindow, XLUIViewController)
    XL_HANDLER(btnBadClick)
    XL_HANDLER(btnCloseClick)

    using XLUIViewController::init;
    // "uid,name"
    virtual bool init(const std::string& linkText);

protected:
    std::string _linkText;

private:
    void handleF();
};

class XUIAddBadPersonalMineWind : public XUIThiefWindow {
    XL_PANEL(XUIAddBadPersonalMineWind, XUIThiefWindow, "add_bad_personalmine", dimmed)
    XL_HANDLER(btnMineClick)
};

class XUIAddBadPlantWind : public XUIThiefWindow {
    XL_PANEL(XUIAddBadPlantWind, XUIThiefWindow, "add_bad_plant", dimmed)
    XL_HANDLER(btnFarmClick)

private:
    void handleS(XActionDefault* answer);
};
