#pragma once

#include "game/ui/common/hero/XUIHeroChoiceList.h"
#include "game/ui/mine/XUIMineStartPanel.h"

// The heroes who may work in a mine, of whom one is handed to its start window. No button leads here.
class XUIPersonalMineHeroList : public XUIHeroChoiceList {
    XL_PANEL(XUIPersonalMineHeroList, XUIHeroChoiceList, "mine_personal_HeroList")
    using XUIHeroChoiceList::init;
    virtual bool init(XUIMineStartPanel* opener);
    void viewDidLoad() override;

protected:
    Work getWork() const override;
    void heroChosen(XPHero* hero) override;

private:
    void getHeroFinesh(XActionDefault* answer);

    WeakPtr<XUIMineStartPanel> _opener;
};
