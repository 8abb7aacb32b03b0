/*
 * Lists the heroes the server allows for mining and hands the chosen one to the start window. The
 * list fills only when the answer arrives; until then a waiting sign is asked for on the window's
 * node.
 */
#include "game/ui/mine/XUIPersonalMineHeroList.h"

#include "game/request/XActionDefault.h"
#include "game/request/mine/PersonalMineRequests.h"
#include "game/ui/common/hero/HeroProjects.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIPersonalMineHeroList)

bool XUIPersonalMineHeroList::init(XUIMineStartPanel* opener) {
    if (!init()) return false;
    _opener = opener;
    setTitle(XLLocal::localized("选择武将"));
    return true;
}

XUIHeroChoiceList::Work XUIPersonalMineHeroList::getWork() const { return {.project = HeroProject::Mining}; }

void XUIPersonalMineHeroList::viewDidLoad() {
    XUIHeroChoiceList::viewDidLoad();
    auto* action = XActionDefault::create<XCRPersonalMineGetHeros>();
    action->startWaiting(getXuiNode());
    // The answer fills this list, so it is dropped if the list has left the stage.
    action->setOnlyOnStage(this);
    action->send(this, &XUIPersonalMineHeroList::getHeroFinesh);
}

void XUIPersonalMineHeroList::getHeroFinesh(XActionDefault* answer) {
    showHeroesByUid(answer->getData()->getPropertyArray("pheroUids"));
}

void XUIPersonalMineHeroList::heroChosen(XPHero* hero) {
    // The reference is weak and does not keep the start window alive. If that has gone, the choice
    // is dropped and the list closes all the same.
    if (_opener) _opener->setHero(hero);
    hideByDefaultAnim();
}
