/*
 * Asks the server for the heroes when the view loads and hands the answer's "heros" to the shared
 * choice list. Choosing one updates the farm's bar, sends his uid and closes the panel without
 * waiting for the answer.
 */
#include "game/ui/farm/XUIPlant_heroList.h"

#include "game/request/XActionDefault.h"
#include "game/request/farm/FarmRequests.h"
#include "game/ui/common/hero/HeroProjects.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/farm/XNodePlant_Left.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPlant_heroList)

bool XUIPlant_heroList::init() {
    if (!XUIHeroChoiceList::init()) return false;
    setTitle(XLLocal::localized("选择步将"));
    return true;
}

XUIHeroChoiceList::Work XUIPlant_heroList::getWork() const {
    return {.project = HeroProject::Farming,
            .nobody = "无空闲步将",
            .caption = "耕 种",
            .status = HeroStatus::farming,
            .recallCaption = "回 营"};
}

void XUIPlant_heroList::viewDidLoad() {
    XUIHeroChoiceList::viewDidLoad();
    auto* action = XActionDefault::create<XCRPlantHero>();
    action->setOnlyOnStage(this);
    action->send(this, [this](XActionDefault* answer) { showHeroesByUid(answer->getData()->getPropertyArray("heros")); });
}

// The farm's bar changes at once, and back when the server refuses.
void XUIPlant_heroList::heroChosen(XPHero* hero) {
    const XCPHero& record = *hero->getPHero();
    // Held weakly because the answer can come after the bar is gone.
    const WeakPtr<XNodePlant_Left> bar = XUILogicManager::sharedManger()->getXNodePlant_Left();
    // Read before the bar changes, since a refusal has to bring this uid back.
    const std::string former = bar ? bar->getFarmHeroUid() : "";
    // An idle hero appears in the bar, a farming one empties it. With another status the bar stays
    // as it is, but the request still goes out.
    if (bar && record.getStatus() == HeroStatus::idle) bar->showOwnHero(record.getUid());
    if (bar && record.getStatus() == HeroStatus::farming) bar->showOwnHero("");

    auto* action = XActionDefault::create<XCRPlantHeroSelect>();
    action->request()->setHeroId(record.getUid());
    action->send(this, nullptr, [bar, former] {
        if (bar) bar->showOwnHero(former);
    });
    hideByDefaultAnim();
}
