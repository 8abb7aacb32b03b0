#pragma once

#include "game/ui/common/group/GroupPeriod.h"
#include "game/ui/recharge/GroupSummary.h"
#include "xlib/node/XLNode.h"

class XLMenuItem;
class XLUIViewController;

// Keeps the group purchase's block of the newest top-up mall up to date. It shows nothing itself, and lies in the mall's view
// so that its countdowns end with that.
//
//     _summary = XNodeGroupSummary::createIn(this, {…});  // in viewDidLoad
//     _summary->hide();                                   // in refresh, which then sends an XCRGroupTool
//     _summary->handle(*action->getData());               // with its answer
class XNodeGroupSummary : public XLNode {
public:
    struct Nodes {
        GroupSummary lines;
        XLLabelTTF *labelMyGroup6, *labelLeftTime, *labelNextStart, *labelNextStartTime, *labelGroupD, *labelGroupTime;
        XLMenuItem* buttonMyGroup;
        Node* redIcon;
    };
    // The mall is a RechargeMall too.
    static XNodeGroupSummary* createIn(XLUIViewController* mall, const Nodes& nodes);

    // What the next answer may not have, and enables the button of the player's group.
    void hide();
    void handle(const XCAsObject& answer);
    void stopPeriodCountdown() { unschedule(&XNodeGroupSummary::updateLeftTimeCD); }
    void stopValidityCountdown() { unschedule(&XNodeGroupSummary::updateCD); }

    // Tips beside the button.
    static void showHelp(Ref* sender);
    static void showBottomHelp(Ref* sender);

private:
    void showPeriod(const XCAsObject& answer);
    void showValidity(int seconds);
    void showCreation(const XCAsObject& answer);
    void updateLeftTimeCD(float);
    void updateCD(float);
    void updateNextStartTimeCD(float);
    void askAgain();

    WeakPtr<XLUIViewController> _mall;
    Nodes _nodes{};
    GroupPeriod _period;
    XTickedCountdown _validity, _nextCreation;
};
