/*
 * Ties a list of heroes to the formation grid, so that a tap on either one moves the selection of
 * the other. A tapped row reaches the grid through refreshFormationHero, a touched position comes
 * back through forUnitClicked, and both paths end by setting the deploy button. The check marks
 * follow the grid and are drawn anew when another formation is shown or a deployment has
 * succeeded.
 */
#include "game/ui/hero/formation/XNodeHeroFormation.h"

#include "game/ui/common/cell/XWq3CellHero.h"
#include "game/ui/common/hero/HeroStatus.h"
#include "game/ui/common/list/Refill.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeHeroFormation)

static constexpr int taijiPicture = 206;

bool XNodeHeroFormation::init() {
    if (!XNodeHeroBase::init()) return false;
    getNodeTaiji()->addChild(commonPicture(taijiPicture));
    _formations = XFormationList::create(
        this, {getXuiNode(), getFormationContainer(), getLabelForName(), getLabelForDes(), getLabelForExploits()});
    return true;
}

void XNodeHeroFormation::onEnter() {
    XNodeHeroBase::onEnter();
    _formations->refreshFormation();
}

// ---------------------------------------------------------------- choosing

void XNodeHeroFormation::tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) {
    XNodeHeroBase::tableViewCellClicked(table, cell);
    _formations->refreshFormationHero();
    updateDeployButton();
}

void XNodeHeroFormation::formationChosen() {
    updateHeroTableView();
    updateDeployButton();
}

void XNodeHeroFormation::forUnitClicked(XFormationUnit* unit) {
    getHeroTable()->selectedItem(findSameRecord(getHeroTable()->getItems(), unit->getPHero()), true, true);
    updateDeployButton();
}

void XNodeHeroFormation::updateHeroTableView() {
    for (Ref* hero : *getHeroTable()->getItems()) {
        // An item may have no cell, or a cell whose content is of another type; such a row is
        // passed over.
        const XLTableViewCell* cell = getHeroTable()->getCellFromItem(hero);
        if (auto* shown = cell ? as<XWq3CellHero>(cell->getContent()) : nullptr)
            shown->setCheckVisible(_formations->getGrid()->containsPHeroInFormation(shown->getPHero()));
    }
}

void XNodeHeroFormation::updateDeployButton() {
    XPHero* hero = getSelectedPHero();
    // With no hero selected the button stays enabled or disabled as it was, while its text is
    // still set below.
    if (hero) getButtonDeploy()->setEnabled(!isAway(*hero->getPHero()));
    // The position decides, not mere membership: a hero who stands on position 4 while 5 is
    // selected gets the text for placing.
    getButtonDeploy()->setString(XLLocal::localized(_formations->getGrid()->isOnSelectedPos(hero) ? "下阵" : "上阵"));
}

void XNodeHeroFormation::profileChanged() {
    XNodeHeroBase::profileChanged();
    formationChosen();  // the list may have been filled anew
}

// ---------------------------------------------------------------- buttons

void XNodeHeroFormation::buttonDeployClicked(Ref*) {
    _formations->deploy([this](bool succeeded) {
        if (succeeded) deployActionSuccessed();
    });
}

// The cells of the list say who is deployed. Its refill draws the grid and the button too.
void XNodeHeroFormation::deployActionSuccessed() {
    // The refill comes first, since the checks are set on the cells that the list holds at that
    // moment.
    refreshTableView();
    updateHeroTableView();
}

void XNodeHeroFormation::buttonFormationLevelUpClicked(Ref*) { _formations->levelUp(); }

void XNodeHeroFormation::buttonFormationEnableClicked(Ref*) { _formations->enable(); }
