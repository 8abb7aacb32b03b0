#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// One public mine: who holds it and for how long, what it yields, and the ways to get it.
class XUIMineCtrl : public XLUIViewController {
    XL_PANEL(XUIMineCtrl, XLUIViewController, "kuang_info", dimmed)
    using XLUIViewController::init;
    bool init() override;
    // Its number within the zone that the player looks at.
    virtual bool init(int index);

    XL_NODE(XLLabelTTF, MineLabelTitle)
    XL_NODE(XLGraph, IconGraph)
    XL_NODE(XLLabelTTF, NameLvLabel)
    XL_NODE(XLLabelTTF, AllianceLabel)
    XL_NODE(XLLabelTime, LabelCD)
    XL_NODE(XLLabelTTF, RewardLabel)
    XL_NODE(XLLabelTTF, DoubleLabel)
    XL_NODE(XLGraph, BarBottom)
    XL_NODE(XLGraph, SeizeGraph)  // in place of the full bar
    XL_NODE(XLNode, RecContainer)
    XL_NODE(XLMenuItem, BtnTake)   // attacks
    XL_NODE(XLMenuItem, BtnForce)  // seizes
    XL_NODE(XLMenuItem, BtnDouble)
    XL_NODE(XLMenuItem, BtnAddBad)
    XL_NODE(XLMenuItem, BtnHelp)  // calls the master
    XL_HANDLER(btnTakeClick)
    XL_HANDLER(btnForceClick)
    XL_HANDLER(btnDoubleClick)
    XL_HANDLER(btnAddBadClick)
    XL_HANDLER(btnHelpClick)
    XL_HANDLER(btnCloseClick)

    XL_VALUE(ProgressTimer*, TimerBar)
    XL_VALUE(XCAsObject*, DataObj)  // empty while the zone has no such mine

    void viewDidLoad() override;
    // A mine that has gone stays as it was shown.
    void refreshUI() override;

private:
    int numberOf(const char* key) const;
    std::string textOf(const char* key) const;
    bool isDouble() const;

    void showOwner();
    void showButtons();
    void showProgress(std::optional<int> percent);
    void showRecords();
    void showIncome();
    float secondsLeft() const;
    void startCountdown();
    void minusTime(float);

    void askWhetherLost();
    void getData(XActionDefault* answer);
    void handleMineSeizeS(XActionDefault* answer);
    void handleMapS(XActionDefault* answer);

    int _index = 0;
    bool _hasAskedForMap = false;  // which it does once, when the holding ends
};
