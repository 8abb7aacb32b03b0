#pragma once

#include "xlib/scene/XLToolbar.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenuItem.h"

class XSceneBattle;

// Over the battlefield: both commanders with their soldiers, the round, and the buttons for speed, anger and the result.
class XToolbarBattle : public XLToolbar {
    XL_CLASS(XToolbarBattle, XLToolbar)
    bool init() override;
    void onExit() override;

    // --- What the scene tells it
    struct Strength {
        long long soldiers = 0, most = 0;
    };
    // From the two "fightHeaders".
    void showCommanders(const XCAsObject* left, const XCAsObject* right);
    void showStrengths(Strength left, Strength right);
    // Slides the bars in.
    virtual void showTop();
    void showRound(int round);
    void btnBattleResultEnable();
    // They make way for the result.
    void setCenterButtonsVisible(bool visible);

    XL_NODE(XLGraph, HeadNodeLeft)
    XL_NODE(XLGraph, HeadNodeRight)
    XL_NODE(XLLabelTTF, NameLabelLeft)
    XL_NODE(XLLabelTTF, NameLabelRight)
    XL_NODE(XLLabelTTF, BingliLabelLeft)
    XL_NODE(XLLabelTTF, BingliLabelRight)
    XL_NODE(XLGraph, BingliBarL)
    XL_NODE(XLGraph, BingliBarR)
    XL_NODE(XLLabelTTF, LvLabelL)
    XL_NODE(XLLabelTTF, LvLabelR)
    XL_NODE(XLLabelTTF, RoundLabel)
    XL_NODE(XLGraph, LHpPoint)
    XL_NODE(XLGraph, RHpPoint)
    XL_NODE(XLMenuItem, BtnResult)
    XL_VALUE(ProgressTimer*, TimerL)
    XL_VALUE(ProgressTimer*, TimerR)
    XL_HANDLER(btnShowBattleResultClick)
    XL_HANDLER(btnSetBattleNormalSpeedClick)
    XL_HANDLER(btnSetBattleFastSpeedClick)
    XL_HANDLER(btnShowMpClick)
    XL_OPTIONAL_HANDLER(btnCloseClick)

private:
    XSceneBattle* getBattle() const;
    void showHeads(const XCAsObject* left, const XCAsObject* right);

    RefPtr<XLNode> _top, _bottom;
};
