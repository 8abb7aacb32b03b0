#pragma once

#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The month in which master and apprentice sign in, each by himself. The server says what every day allows.
class XUIShiTuSignController : public XNodeProfilePage, public XLTableViewDelegate {
    XL_LAYOUT(XUIShiTuSignController, XNodeProfilePage, "shitu_sign")
    XL_NODE(XLNode, DayListContainer)
    XL_NODE(XLMenuItem, ButtonSign)
    XL_NODE(XLMenuItem, ButtonLeft)
    XL_NODE(XLMenuItem, ButtonRight)
    XL_NODE(XLMenuItem, ButtonRepair)
    XL_NODE(XLMenuItem, ButtonShowHelp)
    XL_NODE(XLLabelTTF, LabelTitle)
    XL_NODE(XLLabelTTF, LabelCollect)  // how that is done
    XL_HANDLER(buttonSignClicked)
    XL_HANDLER(buttonRepairClicked)
    XL_HANDLER(buttonLeftClicked)
    XL_HANDLER(buttonRightClicked)
    XL_HANDLER(buttonHelpClicked)

    using XNodeProfilePage::init;
    bool init() override;
    // Loads the month.
    void startRequest();

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    enum Whose : int { Own, Partners };
    enum Request : int { Load = -1, Sign, Collect, MakeUp };

    XActionDefault* createRequest(Request type, int day = 0);
    void requestFinished(XActionDefault* month);
    void switchTo(Whose who);
    void showTitle(bool isOwn);
    void bindConfirm(bool yes);
    void handle(XActionDefault* makeUp);
    void handles(XActionDefault* reward);
    void getReward(int day);

    Whose _who = Own;
    Whose _shown = Own;  // differs while the other month is asked for
    bool _ownSign = false, _isMaster = false;
    int _madeUpDay = 0;  // whose reward is about to be collected
    float _repairButtonX = 0;
    XLTableView* _dayTable = nullptr;
};
