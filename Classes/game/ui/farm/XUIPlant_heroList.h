#pragma once

#include "game/ui/common/hero/XUIHeroChoiceList.h"

// The heroes who may farm, of whom the player sends one to the fields or calls him back. No button leads here.
class XUIPlant_heroList : public XUIHeroChoiceList {
    XL_PANEL(XUIPlant_heroList, XUIHeroChoiceList, "plant_HeroList", dimmed)
    using XUIHeroChoiceList::init;
    bool init() override;
    void viewDidLoad() override;

protected:
    Work getWork() const override;
    void heroChosen(XPHero* hero) override;
};
