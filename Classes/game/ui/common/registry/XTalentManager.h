/*
 * Connects the talent, hero picker and mine panels through one shared object, so that an action in
 * one can refresh another without a pointer being passed along. Panels enter themselves through
 * the setters, and others ask the getters and test the result before use.
 */
#pragma once

#include "game/ui/common/registry/PanelRegistry.h"

// The open panels of the talents, of the hero picker and of the personal mines.
class XTalentManager : public XPanelRegistry {
public:
    static XTalentManager* sharedManager() { return shared<XTalentManager>(); }

    // An entry holds a single panel, so a second one of the same kind takes the place of the
    // first. The three mine panels have an entry each, so code that serves them all must ask all
    // three.
    XL_LIVE(XUITalentMainCtrl, TalentMainCtrl)
    XL_LIVE(XNodeTalentLeftStrengCtrl, TalentLeftStrengCtrl)
    XL_LIVE(XNodeTalentLeftMainCtrl, TalentLeftMainCtrl)
    XL_LIVE(XNodeTalentRightCtrl, TalentRightCtrl)
    XL_LIVE(XNodeTalentRightStrengCtrl, TalentRightStrengCtrl)
    XL_LIVE(XUITalentClearCtrl, TalentClearCtrl)
    XL_LIVE(XUITalentClearMoreCtrl, TalentClearMoreCtrl)
    XL_LIVE(XNodeTalentRightEndCtrl, TalentRightEndCtrl)
    XL_LIVE(XNodeTalentRightLongCtrl, TalentRightLongCtrl)
    XL_LIVE(XNodeTalentRightShortCtrl, TalentRightShortCtrl)
    XL_LIVE(XUIHeroSelectCtrl, HeroSelectCtrl)
    XL_LIVE(XNodeHeroSelectRightUpCtrl, HeroSelectRightUpCtrl)
    XL_LIVE(XNodeHeroSelectRightPersonalMineCtrl, HeroSelectRightPersonalMineCtrl)
    XL_LIVE(XNodeHeroSelectRightFormationCtrl, HeroSelectRightFormationCtrl)
    XL_LIVE(XNodeHeroSelectRightPlantCtrl, HeroSelectRightPlantCtrl)
    XL_LIVE(XNodeHeroSelectRightHuntingCtrl, HeroSelectRightHuntingCtrl)
    XL_LIVE(XLUIViewController, TalentTaskCtrl)  // gets refreshUI() when edicts have been bought
    XL_LIVE(XUIPersonalMineInfo, MineInfo)
    XL_LIVE(XUIPersonalMineInfoInlay, MineInfoInlay)
    XL_LIVE(XUIPersonalMineInfoRainbow, MineInfoRainbow)
};
