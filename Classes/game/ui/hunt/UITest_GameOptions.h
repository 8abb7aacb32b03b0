#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The hunt's main window: the archer, the three modes with their prices, and where the player stands in the ranking.
class UITest_GameOptions : public XLUIViewController {
    XL_PANEL(UITest_GameOptions, XLUIViewController, "ui_test_gameOptions", dimmed)
    XL_NODE(XLNode, HeroHead)
    XL_NODE(XLMenuItem, ButtonTop)
    XL_NODE(XLMenuItem, ButtonSelect)
    XL_NODE(XLLabelTTF, LabelNomal)
    XL_NODE(XLLabelTTF, LabelDouble)
    XL_NODE(XLLabelTTF, LabelTriple)
    XL_NODE(XLLabelTTF, LabelDoubleToken)
    XL_NODE(XLLabelTTF, LabelTripleToken)
    XL_NODE(XLLabelTTF, LabelPearl)
    XL_HANDLER(startHuntingClicked)
    XL_HANDLER(oneKeyHuntingClicked)  // twofold
    XL_HANDLER(doubleHuntingClicked)  // threefold
    XL_HANDLER(chooseHeroClicked)
    XL_HANDLER(topClicked)
    XL_HANDLER(outClicked)

    using XLUIViewController::init;
    // The id of the archer's specification, or empty.
    bool init(const std::string& heroId);
    void viewDidLoad() override;

private:
    void hideRanking();
    void refresh();
    void checkTop();
    void requestSuccessed(XActionDefault* answer);
    void start(int multiple);

    std::string _heroId;
};
