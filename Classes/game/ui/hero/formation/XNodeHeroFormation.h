/*
 * Joins the hero list of XNodeHeroBase with the XFormationList that it hosts. The base supplies
 * the highlighted hero, the grid supplies the selected position, and the overrides carry a change
 * from one to the other.
 */
#pragma once

#include "game/ui/hero/XNodeHeroBase.h"
#include "game/ui/hero/formation/XFormationList.h"

// The page of the hero window on which formations are manned, raised and enabled.
class XNodeHeroFormation : public XNodeHeroBase, public XFormationHost {
    XL_LAYOUT(XNodeHeroFormation, XNodeHeroBase, "hero_formation")
    using XNodeHeroBase::init;
    bool init() override;

    XL_NODE(XLNode, NodeTaiji)
    XL_NODE(XLNode, FormationContainer)
    XL_NODE(XLLabelTTF, LabelForName)
    XL_NODE(XLLabelTTF, LabelForDes)
    XL_NODE(XLLabelTTF, LabelForExploits)
    XL_NODE(XLMenuItem, ButtonDeploy)
    XL_HANDLER(buttonDeployClicked)
    XL_HANDLER(buttonFormationLevelUpClicked)
    XL_HANDLER(buttonFormationEnableClicked)

    XPFormation* getSelectedFormation() const { return _formations->getSelectedFormation(); }
    // Gives XFormationUnitManager::noPosition, which is -1, while no position is selected.
    int getSelectedForPos() const { return _formations->getGrid()->getSelectedForPos(); }
    // XFormationHost is a separate base, so the method of XNodeHeroBase would not fulfil its pure
    // virtual one; this override does.
    XPHero* getSelectedPHero() const override { return XNodeHeroBase::getSelectedPHero(); }

    void onEnter() override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;
    void formationChosen() override;
    void forUnitClicked(XFormationUnit* unit) override;

private:
    void profileChanged() override;
    // Checks the heroes who stand in the formation that is shown.
    void updateHeroTableView();
    void updateDeployButton();
    void deployActionSuccessed();

    // Created in init(), so the getters that go through it need an init() that has succeeded.
    RefPtr<XFormationList> _formations;
};
