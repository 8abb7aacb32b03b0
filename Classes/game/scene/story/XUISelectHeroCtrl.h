#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLGraph.h"

// A new player chooses his first hero among seven. The panel goes when the server has heard of it.
class XUISelectHeroCtrl : public XLUIViewController {
    XL_PANEL(XUISelectHeroCtrl, XLUIViewController, "create_hero")
    XL_NODE(XLGraph, HeadIcon)
    XL_NODE(XLGraph, SoliderIcon)
    XL_HANDLER(btnSelClick)  // the button's tag is the place of the hero
    XL_HANDLER(btnConfireClick)

    XL_VALUE(Array*, HeroArr)  // of XCIHero
    void viewDidLoad() override;

private:
    void selectHero(int index);
    void setupHeroInfo(int index);
    void handleSelectS() { hideByDefaultAnim(); }

    int _selectedHero = 0;
    WeakPtr<Node> _marker, _chosenPortrait;
};
