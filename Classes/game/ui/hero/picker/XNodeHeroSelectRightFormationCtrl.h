#pragma once

#include "game/ui/hero/formation/XFormationList.h"
#include "xlib/layout/XLXUINode.h"

// The hero picker's side panel for the formations. The list of heroes and the button that deploys them are the picker's.
class XNodeHeroSelectRightFormationCtrl : public XLXUINode, public XFormationHost {
    XL_LAYOUT(XNodeHeroSelectRightFormationCtrl, XLXUINode, "hero_select_right_down_formation")
    using XLXUINode::init;
    bool init() override;

    XL_NODE(XLNode, FormationContainer)
    XL_NODE(XLLabelTTF, LabelForName)
    XL_NODE(XLLabelTTF, LabelForDes)
    XL_NODE(XLLabelTTF, LabelForExploits)
    XL_HANDLER(buttonFormationLevelUpClicked)
    XL_HANDLER(buttonFormationEnableClicked)

    XFormationList* getFormations() const { return _formations; }

    void onEnter() override;
    XPHero* getSelectedPHero() const override;
    void formationChosen() override;
    void forUnitClicked(XFormationUnit* unit) override;

private:
    RefPtr<XFormationList> _formations;
};
