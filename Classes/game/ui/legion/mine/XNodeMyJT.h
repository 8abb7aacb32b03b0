#pragma once

#include "game/ui/window/PageContent.h"
#include "game/ui/window/XNodeProfilePage.h"

// One of the pages of the player's legion. Its refresh asks for its content, and it stays hidden until that has come.
//
// Like the window's pages it is 780x460. It may fill the 600x338 points from (160, 102), to the right of the tabs.
class XNodeMyJTPage : public XNodeProfilePage {
    XL_CLASS(XNodeMyJTPage, XNodeProfilePage)
    void setChosen(bool isChosen);
};

// The page of the legion window on which a member runs his legion: five inner pages, and their tabs.
class XNodeMyJT : public XLXUINode, public TabHolder {
    XL_LAYOUT(XNodeMyJT, XLXUINode, "jt_my_base")
    bool init() override;

    // For a player without an office: he cannot open the applications any more.
    virtual void hideRequest(bool isHidden);
    void lightTabOf(const Node* page, bool isLit) override;

    XL_HANDLER(btnSwichClick)

private:
    enum Tab : int { InfoTab, MembersTab, TechTab, RequestsTab, EventsTab };
    void turnTo(int tab);

    int _tab = InfoTab;
    std::vector<RefPtr<XNodeMyJTPage>> _pages;  // in the order of the tabs
};
