#pragma once

#include "game/model/battle/InstanceRecords.h"
#include "game/ui/common/time/XCountdown.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The world boss: who he is, what he brings and how long he stays. When the free attacks are used up, he is fought for gold.
class XUIBossController : public XUIPanelContoller {
    XL_PANEL(XUIBossController, XUIPanelContoller, "home_scene_boss", dimmed)
    using XUIPanelContoller::init;
    // The data, which may be null, hold "troopID" and "leftTime" in seconds.
    virtual bool init(XCAsObject* data);
    // The same for data that came a while ago.
    bool init(XCAsObject* data, const XCountdown& stay);
    XL_VALUE(XCAsObject*, DataObj)

    XL_NODE(XLMenuItem, ButtonChallenge)
    XL_NODE(XLMenuItem, ButtonFastChallenge)
    XL_NODE(XLLabelTTF, LabelTimes)
    XL_NODE(XLNode, Talent1)
    XL_NODE(XLNode, Talent2)
    XL_NODE(XLNode, Talent3)
    XL_HANDLER(buttonChallengeClicked)
    XL_HANDLER(buttonFastChallengeClicked)

    void viewDidLoad() override;
    using XUIPanelContoller::refreshUI;
    virtual void refreshUI(float elapsed);

private:
    void showTroop();
    void showTalents();
    void timesRequestStart(float);
    void timesRequestSuccessed(XActionDefault* action);
    void forceBattleConfirm(bool yes);
    void battleFastConfirm(bool yes);
    void loadData(XActionDefault* action);

    std::string _troopId;
    RefPtr<XCITroop> _troop;  // null when he has gone, or is unknown
    XCountdown _stay;
    int _attacksLeft = -1;  // until the server has said
};
