#pragma once

#include "xlib/panel/XLUIViewController.h"

// The figures of the hunter whom the stored settings name.
class XUIHuntingHeroInfo : public XLUIViewController {
    XL_PANEL(XUIHuntingHeroInfo, XLUIViewController, "huntingHeroInfo")
    XL_HANDLER(yesClicked)

    void viewDidLoad() override;
};
