#pragma once

#include "game/ui/window/XNodeProfilePage.h"

// What the hero picker knows of the side panels for hunting, the farm and the private mines. It makes them by the names in
// HeroProjects.h, and gives each an area of 370 x 288. They show one of their heroes with XUIHeroSelectCtrl::showHero.
class XHeroSelectSidePanel : public XNodeProfilePage {
    XL_CLASS(XHeroSelectSidePanel, XNodeProfilePage)

    // The picker has sent or recalled this hero. For hunting it is the one who hunts now, or empty.
    virtual void refreshUI(const std::string& /*heroUid*/) {}

    // --- Hunting and the farm. The picker writes both.
    XL_VALUE(std::string, HeroUid)
    XL_OPTIONAL_NODE(XLNode, HeroHead)
    virtual void showWorker(const std::string& heroUid);

    // --- The mines
    XL_VALUE(Array*, Arrmy)  // XCAsObject, each with its hero as "矿武将id"
    XL_VALUE(int, SelectedMineNum)
    // Whether the selected mine takes a hero.
    virtual bool isBack() const { return false; }
};
