#pragma once

#include "game/scene/story/CountryMarker.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The player changes his country, for a price that the server names. He has to log in again afterwards.
class XUIUpdateCountryCtrl : public XLUIViewController {
    XL_PANEL(XUIUpdateCountryCtrl, XLUIViewController, "country_update", dimmed)
    XL_NODE(XLMenuItem, BtnEnterUpdateCountry)
    XL_HANDLER(btnSelCountryClick)  // the button's tag is the country
    XL_HANDLER(btnConfirmClick)
    XL_HANDLER(btnCloseClicked)

    void viewDidLoad() override;
    virtual void selectNode(int country);

private:
    static constexpr int countryCount = 3;

    void ask(int type, void (XUIUpdateCountryCtrl::*succeeded)(XActionDefault*));
    void showOffer(XActionDefault* query);
    void countryChanged(XActionDefault*);
    void confirmForce(bool, int);

    CountryMarker _marker;
    int _selectedCountry = -1;
};
