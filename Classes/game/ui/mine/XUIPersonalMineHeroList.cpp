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
    action->setOnlyOnStage(this);
    action->sendForOutcome(this, &XUIPersonalMineHeroList::getHeroFinesh);
}

void XUIPersonalMineHeroList::getHeroFinesh(XActionDefault* answer) {
    if (answer->isSuccessed()) showHeroesByUid(answer->getData()->getPropertyArray("pheroUids"));
    else XLPostMessage(XLLocal::localized("网络异常"));
}

void XUIPersonalMineHeroList::heroChosen(XPHero* hero) {
    if (_opener) _opener->setHero(hero);
    hideByDefaultAnim();
}
