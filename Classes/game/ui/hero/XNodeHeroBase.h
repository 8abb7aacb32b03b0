#pragma once

#include "game/model/view/XPHero.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

// What all pages of the hero window have: the list of hired heroes, and the portrait and figures of the selected one. A page
// names its layout, which embeds "hero_block":
//
//     class XNodeHeroTrain : public XNodeHeroBase {
//         XL_LAYOUT(XNodeHeroTrain, XNodeHeroBase, "hero_train")
class XNodeHeroBase : public XNodeProfilePage, public XLTableViewDelegate {
    XL_CLASS(XNodeHeroBase, XNodeProfilePage)
    using XNodeProfilePage::init;
    bool init(const std::string& layoutName) override;

    XL_NODE(XLNode, HerosContainer)
    XL_NODE(XLGraph, HeroIcon)
    XL_NODE(XLNode, BackNode)  // holds the labels
    XL_NODE(XLMenuItem, ButtonRe)
    XL_HANDLER(buttonRealizationClicked)
    XL_HANDLER(buttonDetailClicked)

    // Null when none is selected; otherwise he has a record.
    virtual XPHero* getSelectedPHero() const;
    XLTableView* getHeroTable() const { return _heroTable; }
    // XCPHero, unsorted.
    virtual Array* getEmploiedHeros() const;
    virtual Array* getUnemploiedHeros() const;

    // Fills the list anew. The selected hero stays so, and tableViewCellClicked hears of him.
    virtual void refreshTableView();
    virtual void refreshHeroInfo();
    // With one decimal, and from 100 on without.
    static std::string convertValue(float value);

    void onEnter() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void profileChanged() override;
    virtual void scheduleRefreshHeroInfo(float elapsed);
    virtual void heroRealizationHide(Ref* panel);

private:
    void showFigures(XPHero* hero);
    void showNobody();

    XLTableView* _heroTable = nullptr;  // a child of the container
};
