#pragma once

#include "game/request/XActionDefault.h"
#include "game/ui/legionwar/PhaseClock.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLMenuItem.h"

// The legion window's page of the war: the two legions, their score, the phase, and the ways to petition, match and enter. The
// server says which of these are open to the player.
class XNodeMyJTWar : public XNodeProfilePage {
    XL_LAYOUT(XNodeMyJTWar, XNodeProfilePage, "jt_my_war")
    using XNodeProfilePage::init;
    bool init() override;
    virtual void refreshUI();

    XL_NODE(XLNode, Container)
    XL_NODE(XLMenuItem, PkWar)
    XL_NODE(XLMenuItem, MatchWar)
    XL_NODE(XLMenuItem, RequestWar)
    XL_NODE(XLMenuItem, WarLog)
    XL_NODE(XLMenuItem, WarPrize)
    XL_NODE(XLNode, NodeWaitingContainer)
    XL_NODE(XLLabelTTF, OneAlliance)  // the player's legion
    XL_NODE(XLLabelTTF, TwoAlliance)
    XL_NODE(XLLabelTTF, PhaseTime)
    XL_NODE(XLLabelTime, TimeLabel)
    XL_NODE(XLLabelTTF, RequestWarNum)
    XL_NODE(XLLabelTTF, RequestWarText)
    XL_NODE(XLLabelTTF, StarNumLeft)  // flags
    XL_NODE(XLLabelTTF, StarNumRight)
    XL_NODE(XLLabelTTF, AtkNumLeft)
    XL_NODE(XLLabelTTF, AtkNumRight)
    XL_NODE(XLLabelTTF, AtkNumSumLeft)
    XL_NODE(XLLabelTTF, AtkNumSumRight)

    XL_HANDLER(btnPKWar)
    XL_HANDLER(btnMatchWar)
    XL_HANDLER(btnRequestWar)
    XL_HANDLER(btnWarLog)
    XL_HANDLER(btnWarPrizeGet)
    XL_HANDLER(btnWarHelpInfo)

private:
    void ask(XActionDefault* action, void (XNodeMyJTWar::*answered)(XActionDefault*));
    void poll();
    void handleS1(XActionDefault* state);
    void handleS(XActionDefault* match);
    void handlesWar(XActionDefault* war);
    void handleWarLog(XActionDefault* record);
    void handleWarRequest(XActionDefault* petition);
    void handlePrizeGet(XActionDefault* prizes);

    void setScoreVisible(bool visible);
    void showPhase(float secondsLeft);
    void minusTime(float);

    PhaseClock _clock;
    WeakPtr<XActionDefault> _poll;  // the last one
};
