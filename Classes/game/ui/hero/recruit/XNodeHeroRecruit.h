#pragma once

#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "game/ui/hero/XNodeHeroBase.h"

class XActionDefault;

// The page on which heroes are found, hired, dismissed and made to teach. Beside the list of the hired ones it has that of the
// free ones; one hero is selected in the two together.
class XNodeHeroRecruit : public XNodeHeroBase {
    XL_LAYOUT(XNodeHeroRecruit, XNodeHeroBase, "hero_recruit")
    using XNodeHeroBase::init;
    bool init() override;

    XL_NODE(XLNode, RecruitContainer)
    XL_NODE(XLLabelTTF, LabelCost)  // of hiring
    XL_NODE(XLMenuItem, ButtonTeach)
    XL_NODE(XLMenuItem, JieguButton)  // dismisses
    XL_HANDLER(buttonRecruitClicked)
    XL_HANDLER(buttonDismissClicked)
    XL_HANDLER(buttonTeachClicked)

    // The first offer of a search: its draws, its price, and the two currencies that this may be in.
    XL_NODE(XLLabelTTF, L1)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLGraph, IconGold)
    XL_NODE(XLGraph, IconToken)
    XL_HANDLER(buttonSearchYuanBaoClicked)
    // The second.
    XL_NODE(XLLabelTTF, L2)
    XL_NODE(XLLabelTTF, LabelName2)
    XL_NODE(XLGraph, IconGold2)
    XL_NODE(XLGraph, IconToken2)
    XL_HANDLER(buttonSearchClicked)
    // Where to search.
    XL_HANDLER(buttonSearchItemClicked)
    // A search has no cool-down, so these are hidden if the layout has them.
    XL_OPTIONAL_NODE(XWq3LabelCDTime, LabelTime)
    XL_OPTIONAL_NODE(XLMenuItem, TimeImg)

    XPHero* getSelectedPHero() const override;
    void refreshTableView() override;
    void refreshHeroInfo() override;
    void onEnter() override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    virtual void recruitActionFinished();
    virtual void teachCtrlFinished(Ref* panel);

    virtual void refreshSearchView();
    // The offer is 1 or 2.
    virtual void startSearchYuanBaoRequest(int offer);
    virtual void searchYuanBaoRequestFinished(XActionDefault* action);

private:
    void profileChanged() override;
    void showOffers();

    XLTableView* _freeTable = nullptr;  // a child of the container
    int _searchPlace = 0;               // the tag of its button
    XLGraph* _searchMarker = nullptr;   // a child of the layout
};
