#pragma once

#include "xlib/list/XLTableHorizontalView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// How a fight has ended, what it cost and what it brought. It is the only way out of the battle scene.
class XUIBattleResult : public XLUIViewController, public XLTableHorizontalViewDelegate {
    XL_PANEL(XUIBattleResult, XLUIViewController, "battle_win", dimmed)
    using XLUIViewController::init;
    virtual bool init(XCAsObject* battleData);
    void viewDidLoad() override;
    void tableViewSetupCell(XLTableHorizontalView* table, XLTableHorizontalViewCell* cell) override;

    XL_NODE(XLNode, ItemsContainer)
    XL_NODE(XLMenuItem, BottonClose)
    XL_HANDLER(btnCloseClick)
    XL_HANDLER(btnReplayClick)
    XL_HANDLER(btnTribute)

private:
    void showOutcome();
    void showRewards();
    void showWinAnim();
    void showLoseAnim();
    float showGlow(const char* picture);
    void showGrade(float fallSeconds);
    void offerTribute();
    void returnTribute(XActionDefault* action);
    void alertBack(bool yes, int tag);
    Node* part(int tag) const { return getXuiNode()->getChildByTag(tag); }

    RefPtr<XCAsObject> _battleData;
    int _result = 0;
};
