#pragma once

#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The hunt's main window: the archer, the three modes with their prices, and where the player stands in the ranking.
class UITest_GameOptions : public XUIPanelContoller {
    XL_PANEL(UITest_GameOptions, XUIPanelContoller, "ui_test_gameOptions", dimmed)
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

    using XUIPanelContoller::init;
    // The id of the archer's specification, or empty.
    bool init(const std::string& heroId);
    void viewDidLoad() override;

protected:
    void profileChanged() override;

private:
    void hideRanking();
    void askForRanking();
    void requestSuccessed(XActionDefault* answer);
    void start(int multiple);

    std::string _heroId;
};
