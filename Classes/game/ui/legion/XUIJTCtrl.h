#pragma once

#include "xlib/panel/XLUIViewController.h"

// The legion window: the list of all legions, the player's own, and its war.
//
// A page is as large as the window, 780x460, and lies at its origin. It may fill the 756x354 points from (12, 94), counted from
// the top left; above them are the title and the tabs.
class XUIJTCtrl : public XLUIViewController {
    XL_PANEL(XUIJTCtrl, XLUIViewController, "jt_main", dimmed)
    bool init() override;
    void viewDidLoad() override;
    void animHideStart() override { finishTyping(); }

    // The pages are built for the membership that the player has when the window opens. When that has changed, a new window takes
    // the place of the open one; if there is none any more, nothing happens.
    static void reopen();
    // A notice is saved when its field loses the keyboard, which has to be before the player turns away from it.
    static void finishTyping();

    XL_HANDLER(buttonSwitchClicked)
    // Needs no sender, and selects its tab itself.
    XL_HANDLER(btnWarClick)
    XL_HANDLER(btnCloseClick)

private:
    enum Tab : int { ListTab, MyLegionTab, WarTab, TabCount };
    XLMenuItem* tab(Tab which) const { return getXuiNode()->tgetXLMenuItem(which, true); }
    void setPage(Tab which, Node* page);
    void showPage(int which);

    WeakPtr<Node> _pages[TabCount];
};
