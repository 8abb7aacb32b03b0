#pragma once

#include "game/ui/common/hero/XHeroSelectSidePanel.h"
#include "game/ui/common/hero/XUIHeroChoiceList.h"

class XActionDefault;

// The player's archers, of whom he sends one hunting or calls him back.
class UITest_HeroList : public XUIHeroChoiceList {
    XL_PANEL(UITest_HeroList, XUIHeroChoiceList, "ui_test_heroSelect")
    using XUIHeroChoiceList::init;
    // With a quick start the hunt follows the choice.
    bool init(bool quickStart);
    // Hears who hunts.
    XL_LIVE(XHeroSelectSidePanel, Owner)

    void viewDidLoad() override;

    // The better colour first; heroes of one colour stay as they are.
    static bool sortHeros(Ref* a, Ref* b);

protected:
    Work getWork() const override;
    void heroChosen(XPHero* hero) override;

private:
    void refresh();
    void serviceFinished(XActionDefault* answer);
    void handle(XPHero* hero, bool hunts);

    bool _isQuickStart = false;
};
