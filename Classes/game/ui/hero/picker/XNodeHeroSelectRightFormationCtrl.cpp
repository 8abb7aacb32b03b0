/*
 * Shows the formations beside the hero picker and passes events of the grid on to it. The picker
 * is looked up in XTalentManager on each call; while none is registered, the selected hero is null
 * and the events are dropped. In the other direction the picker reaches the grid through the list
 * that init() creates.
 */
#include "game/ui/hero/picker/XNodeHeroSelectRightFormationCtrl.h"

#include "game/ui/common/registry/XTalentManager.h"
#include "game/ui/hero/picker/XUIHeroSelectCtrl.h"

XL_REGISTER(XNodeHeroSelectRightFormationCtrl)

static XUIHeroSelectCtrl* picker() { return XTalentManager::sharedManager()->getHeroSelectCtrl(); }

bool XNodeHeroSelectRightFormationCtrl::init() {
    if (!XLXUINode::init()) return false;
    XTalentManager::sharedManager()->setHeroSelectRightFormationCtrl(this);
    _formations = XFormationList::create(
        this, {getXuiNode(), getFormationContainer(), getLabelForName(), getLabelForDes(), getLabelForExploits()});
    XLLabelTTF* emptyText = _formations->getTable()->getLabelEmpty();
    emptyText->setFontSize(40);
    emptyText->setAlignment(AlignX::Center, AlignY::Center);
    emptyText->fitInto({getFormationContainer()->getContentSize().width, 50});
    return true;
}

void XNodeHeroSelectRightFormationCtrl::onEnter() {
    XLXUINode::onEnter();
    _formations->refreshFormation();
}

XPHero* XNodeHeroSelectRightFormationCtrl::getSelectedPHero() const { return picker() ? picker()->getSelectedPHero() : nullptr; }

void XNodeHeroSelectRightFormationCtrl::formationChosen() {
    if (picker()) picker()->updateDeployButton();
}

void XNodeHeroSelectRightFormationCtrl::forUnitClicked(XFormationUnit* unit) {
    if (!picker()) return;
    // A position without a hero leaves the picker's list alone. The button is set in both cases,
    // because its text depends on the position that is now selected.
    if (unit->getPHero()) picker()->showHero(unit->getPHero()->getPHero()->getUid());
    picker()->updateDeployButton();
}

void XNodeHeroSelectRightFormationCtrl::buttonFormationLevelUpClicked(Ref*) { _formations->levelUp(); }

void XNodeHeroSelectRightFormationCtrl::buttonFormationEnableClicked(Ref*) { _formations->enable(); }
