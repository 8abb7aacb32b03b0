#pragma once

#include "game/model/view/XPHero.h"
#include "game/ui/common/hero/HeroProjects.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

// A window in which the player chooses one hero for the hunt, the farm or a mine. One who stands in a formation leaves it first,
// if the player agrees. Its layout uses the template "herochoice"; an heir asks the server who may go, and calls showHeroes.
class XUIHeroChoiceList : public XLUIViewController, public XLTableViewDelegate {
    XL_CLASS(XUIHeroChoiceList, XLUIViewController)
    XL_NODE(XLNode, HeroList)
    XL_NODE(XLMenuItem, YesButton)
    XL_HANDLER(yesClicked)
    XL_HANDLER(noClicked)
    XL_OPTIONAL_HANDLER(heroClicked)  // opens the heroes' window

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    struct Work {
        HeroProject::Index project = HeroProject::Formation;
        const char* nobody = "无符合条件的武将";
        const char* caption = "确定";
        // A hero with this status is at the work, and the button calls him back.
        int status = -1;
        const char* recallCaption = "";
    };
    virtual Work getWork() const { return {}; }
    // The player has confirmed him, and he stands in no formation.
    virtual void heroChosen(XPHero* /*hero*/) {}

    // XPHero of owned heroes, in the order in which they are to stand.
    void showHeroes(const Array* heroes);
    // Those of them whom the player has, the best first.
    void showHeroesByUid(const Array* uids);

private:
    XLTableView* _table = nullptr;  // a child of heroList
};
