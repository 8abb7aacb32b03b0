#pragma once

#include "xlib/layout/XLXUINode.h"

// One of the pages of the player's legion. Its refresh asks the server, and it stays hidden until the answer has come.
//
// Like the window's pages it is 780x460. It may fill the 600x338 points from (160, 102), to the right of the tabs.
class XNodeMyJTPage : public XLXUINode {
    XL_CLASS(XNodeMyJTPage, XLXUINode)
    void setChosen(bool isChosen);

protected:
    // Shows the page, unless the player has turned to another one while it waited.
    void reveal() { setVisible(_isChosen); }

private:
    bool _isChosen = false;
};

// The page of the legion window on which a member runs his legion: five inner pages, and their tabs.
class XNodeMyJT : public XLXUINode {
    XL_LAYOUT(XNodeMyJT, XLXUINode, "jt_my_base")
    bool init() override;

    // For a player without an office: he cannot open the applications any more.
    virtual void hideRequest();

    XL_HANDLER(btnSwichClick)

private:
    enum Tab : int { InfoTab, MembersTab, TechTab, RequestsTab, EventsTab };
    void turnTo(int tab);

    std::vector<RefPtr<XNodeMyJTPage>> _pages;  // in the order of the tabs
};
