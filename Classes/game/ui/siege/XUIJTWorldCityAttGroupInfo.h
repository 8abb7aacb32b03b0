#pragma once

#include "xlib/panel/XLUIViewController.h"

// The legions that have signed up for a city, and later the bracket of their fights.
class XUIJTWorldCityAttGroupInfo : public XLUIViewController {
    XL_PANEL(XUIJTWorldCityAttGroupInfo, XLUIViewController, "world_city_attInfo")
    void viewDidLoad() override;
    XL_HANDLER(btnCloseClick)

    // --- To be set before it is shown. Both lists are stages parted by "|", whose names are parted by "@".
    std::string signUpList, rankGroups;
    int battleStage = 0;  // 0 while legions may sign up
    std::string ownLegionName;
};
