#pragma once

#include "game/ui/window/PageContent.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

// The legion window: the list of all legions, the player's own, and its war.
//
// A page is as large as the window, 780x460, and lies at its origin. It may fill the 756x354 points from (12, 94), counted from
// the top left; above them are the title and the tabs.
class XUIJTCtrl : public XLUIViewController, public TabHolder {
    XL_PANEL(XUIJTCtrl, XLUIViewController, "jt_main", dimmed)
    using XLUIViewController::init;
    bool init() override;
    void viewDidLoad() override;
    void animHideStart() override { finishTyping(); }

    // The pages are built for the membership that the player has when the window opens. Who changes it puts a new window in the
    // place of the open one, unless that has been closed.
    static void reopen();
    // A notice is saved when its field loses the keyboard, which has to be before the player turns away from it.
    static void finishTyping();

    XL_HANDLER(buttonSwitchClicked)
    // Needs no sender, and selects its tab itself.
    XL_HANDLER(btnWarClick)
    XL_HANDLER(btnCloseClick)

    void lightTabOf(const Node* page, bool isLit) override;

private:
    enum Tab : int { ListTab, MyLegionTab, WarTab, TabCount };
    XLMenuItem* tab(Tab which) const { return getXuiNode()->tgetXLMenuItem(which, true); }
    void setPage(Tab which, Node* page);
    void showPage(int which);

    WeakPtr<Node> _pages[TabCount];
};
