#pragma once

#include "game/scene/legion/XJTBattlePlayer.h"
#include "game/ui/common/time/XTickedCountdown.h"
#include "game/ui/siege/XUIJTBattleResult.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLLabelTTF.h"

class XActionDefault;
class XToolbarJT;

// The bar above a city's battle, which leads it through its phases: it counts down and polls while the legions gather, then
// plays the lanes and counts who is left, and at last opens the result.
class XNodeJTWaitTime : public XLXUINode {
    XL_LAYOUT(XNodeJTWaitTime, XLXUINode, "jt_battle_top")
    using XLXUINode::init;
    bool init(XToolbarJT* toolbar);

    XL_NODE(XLLabelTTF, LabelNameLeft)
    XL_NODE(XLLabelTTF, LabelNameRight)
    XL_NODE(Node, TimePlate)
    XL_NODE(XLLabelTTF, LabelTimeConst)
    XL_NODE(XLLabelTime, TimeLabel)

    void showGathered(int attackers, int defenders);

    // --- The battle. A second start only brings the process that the result shows.
    void startJTBattle(XCAsObject* process);
    bool hasBattleStarted() const { return _battleStarted; }
    void pauseAllPlayer();
    void resumeAllPlayer();
    void replayBattle();
    // Unless it is open already.
    void showEnd();
    XL_VALUE(XCAsObject*, DataObj)

    // --- For the lanes
    const std::vector<XJTBattlePlayer*>& getPlayerList() const { return _playerList; }
    XToolbarJT* getToolbar() const { return _toolbar; }
    // An attacker has lost his fight, or a defender.
    void minusCountL();
    void minusCountR();
    void checkEnd();

private:
    void minusTime(float);
    void hideCountdown();
    void poll(float);
    void handleRefresh(XActionDefault* action);
    void addLanes(const Array* lanes);
    void startBattleCount();
    void startLanes();

    XToolbarJT* _toolbar = nullptr;             // on which it lies
    std::vector<XJTBattlePlayer*> _playerList;  // its children
    WeakPtr<XUIJTBattleResult> _result;
    XTickedCountdown _countdown;
    int _attackersLeft = 0, _defendersLeft = 0;
    bool _battleStarted = false;
};
