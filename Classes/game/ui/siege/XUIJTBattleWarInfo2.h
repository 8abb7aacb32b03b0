#pragma once

#include "xlib/panel/XLUIViewController.h"

// The player's seat at a gathering, as its window knows it.
class OwnSeat {
public:
    virtual void quitConfirmClick(bool yes, int tag) = 0;
    // Shows his formation as spies would see it.
    virtual void searchCallBack2() = 0;

protected:
    ~OwnSeat() = default;
};

// What the player can do with his own seat: leave it, or look at his formation.
class XUIJTBattleWarInfo2 : public XLUIViewController {
    XL_PANEL(XUIJTBattleWarInfo2, XLUIViewController, "jt_battle_war_info", dimmed)
    // An object that may die before the window does.
    void setSelector(OwnSeat* seat) { _selector = dynamic_cast<Ref*>(seat); }

    XL_HANDLER(butExitBattleClick)
    XL_HANDLER(btnShowUserClick)
    XL_HANDLER(btnCloseClick)

private:
    OwnSeat* getSelector() const { return dynamic_cast<OwnSeat*>(_selector.get()); }

    WeakPtr<Ref> _selector;
};
