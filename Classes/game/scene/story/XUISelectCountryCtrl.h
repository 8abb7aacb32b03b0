#pragma once

#include "game/scene/story/CountryMarker.h"
#include "xlib/panel/XLUIViewController.h"

// A new player chooses his country. The panel goes when the server has heard of it.
class XUISelectCountryCtrl : public XLUIViewController {
    XL_PANEL(XUISelectCountryCtrl, XLUIViewController, "country_select", dimmed)
    XL_HANDLER(btnSelCountryClick)  // the button's tag is the country; the fourth leaves the choice to the server
    XL_HANDLER(btnConfirmClick)

    void viewDidLoad() override;
    virtual void selectNode(int button);

private:
    void handleSelectS() { hideByDefaultAnim(); }

    CountryMarker _marker;
    int _selectedCountry = 0;
};
