#pragma once

#include "game/model/view/XPHero.h"
#include "xlib/panel/XLUIViewController.h"

// All figures of one hero, as they are when it opens: XWindows::open("XUIHeroDetailController", hero).
class XUIHeroDetailController : public XLUIViewController {
    XL_PANEL(XUIHeroDetailController, XLUIViewController, "hero_detail")
    using XLUIViewController::init;
    bool init() override;
    bool init(XPHero* hero);

    XL_VALUE(XPHero*, Hero)

    void viewDidLoad() override;
    void refreshUI() override;
};
