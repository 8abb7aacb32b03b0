#pragma once

#include "game/ui/common/time/XCountdown.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The paid service by which the server fills up the player's soldiers: buys days of it, counts them down and switches it.
class XUIAutoSoldiersSupplement : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUIAutoSoldiersSupplement, XUIPanelContoller, "building_auto_barrack")
    XL_NODE(XLNode, ListContainer)
    XL_NODE(XLGraph, GraphHasFirst)
    XL_NODE(XLLabelTTF, LeftTimeLabel)
    XL_NODE(XLLabelTTF, IsOpenLabel)
    XL_NODE(XLMenuItem, ButtonOpen)
    XL_NODE(XLMenuItem, ButtonSelect)    // the ticked box: silver buys the crop that is lacking
    XL_NODE(XLMenuItem, ButtonUnSelect)  // the empty box in its place
    XL_HANDLER(buttonOpenClicked)
    XL_HANDLER(buttonSelectClicked)
    XL_HANDLER(buttonUnSelectClicked)
    XL_HANDLER(btnCloseClicked)

    using XUIPanelContoller::init;
    bool init() override;
    void viewDidLoad() override;
    // Asks how long the service still runs.
    void refreshUI() override;

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellCannotSelectedClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void profileChanged() override;

private:
    void listOffers();
    void loadDate(XActionDefault* action);
    void updateCD(float elapsed);
    void showTimeLeft();

    void showSwitches(bool isOn, bool coinBuysCrop);
    void showService();  // as it is paid for, and switched in the profile
    void switchCoinBuysCrop(bool isOn);
    void sendSwitch(XActionDefault* action);

    bool _isSwitching = false;  // the server has not answered yet
    XCountdown _countdown;
    WeakPtr<XLTableView> _offers;
    std::string _offerTexts;  // as they are listed
};
