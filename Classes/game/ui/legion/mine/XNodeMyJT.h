#pragma once

#include "game/request/XActionDefault.h"
#include "game/ui/window/XNodeProfilePage.h"

// One of the pages of the player's legion. Its refresh asks the server, and it stays hidden until the answer has come.
//
// Like the window's pages it is 780x460. It may fill the 600x338 points from (160, 102), to the right of the tabs.
class XNodeMyJTPage : public XNodeProfilePage {
    XL_CLASS(XNodeMyJTPage, XNodeProfilePage)
    void setChosen(bool isChosen);
    void reload() override {
        if (_isChosen) refresh();
    }

protected:
    // Fills the page from the answer, and shows it unless the player has turned to another one meanwhile. After a refusal it is
    // hidden, since what stands there may no longer be so, and its tab can be tapped again.
    template <class Page>
    void ask(XActionDefault* action, void (Page::*fill)(XActionDefault*)) {
        action->setOnlyOnStage(this);
        action->sendForOutcome(this, [this, fill](XActionDefault* answer) {
            if (answer->isSuccessed()) (static_cast<Page*>(this)->*fill)(answer);
            showOutcome(answer->isSuccessed());
        });
    }

private:
    void showOutcome(bool isSuccess);

    bool _isChosen = false;
};

// The page of the legion window on which a member runs his legion: five inner pages, and their tabs.
class XNodeMyJT : public XLXUINode {
    XL_LAYOUT(XNodeMyJT, XLXUINode, "jt_my_base")
    bool init() override;

    // For a player without an office: he cannot open the applications any more.
    virtual void hideRequest(bool isHidden);

    XL_HANDLER(btnSwichClick)

private:
    enum Tab : int { InfoTab, MembersTab, TechTab, RequestsTab, EventsTab };
    friend class XNodeMyJTPage;
    void turnTo(int tab);
    void lightTab(bool isLit);

    int _tab = InfoTab;
    std::vector<RefPtr<XNodeMyJTPage>> _pages;  // in the order of the tabs
};
