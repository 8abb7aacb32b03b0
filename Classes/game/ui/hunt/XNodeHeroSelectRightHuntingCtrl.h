/*
 * Joins the shared side panel of the hero picker with the prices and buttons of the hunt.
 */
#pragma once

#include "game/ui/common/hero/XHeroSelectSidePanel.h"

class XActionDefault;

// The hero picker's side panel for the hunt: who hunts, and the three modes.
class XNodeHeroSelectRightHuntingCtrl : public XHeroSelectSidePanel {
    XL_LAYOUT(XNodeHeroSelectRightHuntingCtrl, XHeroSelectSidePanel, "hero_select_right_down_hunting")
    XL_NODE(XLLabelTTF, LabelNomal)
    XL_NODE(XLLabelTTF, LabelDouble)
    XL_NODE(XLLabelTTF, LabelTriple)
    XL_NODE(XLLabelTTF, LabelDoubleToken)
    XL_NODE(XLLabelTTF, LabelTripleToken)
    XL_HANDLER(startHuntingClicked)
    XL_HANDLER(oneKeyHuntingClicked)  // twofold
    XL_HANDLER(doubleHuntingClicked)  // threefold
    XL_HANDLER(chooseHeroClicked)

    using XHeroSelectSidePanel::init;
    bool init() override;
    // Called with the uid of the new archer, or with an empty one after a recall; the display
    // follows when the server has answered.
    void refreshUI(const std::string& heroUid) override;

protected:
    // Redraws only the prices; the badge waits for handleEnd().
    void profileChanged() override;

private:
    void handleEnd(XActionDefault* answer);
    void start(int multiple);
};
