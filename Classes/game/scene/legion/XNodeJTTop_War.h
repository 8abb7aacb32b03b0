#pragma once

#include "game/ui/legionwar/PhaseClock.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// The bar above the war's map: both legions with their score, the army group on show, and the phase. When the preparation is over
// it loads the war anew, and when the battle is, it asks for the result.
class XNodeJTTop_War : public XLXUINode {
    XL_LAYOUT(XNodeJTTop_War, XLXUINode, "jt_user_battle_top")
    using XLXUINode::init;
    bool init() override;
    void refresh() override;
    void onEnterFinished() override;
    void onExitStarted() override;

    XL_NODE(XLLabelTTF, AllianceNameLeft)
    XL_NODE(XLLabelTTF, AllianceNameRight)
    XL_NODE(XLLabelTTF, PhaseTime)
    XL_NODE(XLLabelTTF, StarNumLeft)  // flags
    XL_NODE(XLLabelTTF, StarNumRight)
    XL_NODE(XLLabelTTF, AtkNumLeft)
    XL_NODE(XLLabelTTF, AtkNumRight)
    XL_NODE(XLLabelTTF, AtkNumSumLeft)
    XL_NODE(XLLabelTTF, AtkNumSumRight)
    XL_NODE(XLGraph, Soldiers)
    XL_NODE(XLLabelTTF, WarSoldier)
    XL_NODE(XLLabelTTF, TypeWar)  // whether the player fights or watches
    XL_NODE(XLLabelTTF, FightNum)
    XL_NODE(XLMenuItem, BtnLeft)
    XL_NODE(XLMenuItem, BtnRight)
    XL_NODE(XLLabelTTF, LabelName)  // of the army group
    XL_NODE(XLLabelTime, TimeLabel)

    XL_HANDLER(btnLeftClicked)
    XL_HANDLER(btnRightClicked)

private:
    void showPhase();
    void showSoldiers(bool visible);
    void showWar();
    void refreshNode();

    void minusTime(float);
    void beginBattle();
    void handleJT(XActionDefault* war);
    void endBattle();
    void refreshTime(float = 0);
    void handleEnd(XActionDefault* end);

    PhaseClock _clock;
    bool _hasEntered = false, _isFading = false;
};
