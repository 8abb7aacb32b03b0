/*
 * Lists those of the player's heroes who can serve as archers and reports his choice to the
 * server. The list is the overlap of the server's kinds and the owned heroes, sorted by colour.
 * After a choice, handle() tells the side panel, if there is one, and then either closes or
 * refreshes the list, or goes on towards a normal hunt when the window was opened for a quick
 * start.
 */
#include "game/ui/hunt/UITest_HeroList.h"

#include "game/model/view/XPItem.h"
#include "game/request/XActionDefault.h"
#include "game/request/hunting/HuntingRequests.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroProjects.h"
#include "game/ui/hunt/HuntModes.h"
#include "game/ui/hunt/UITest_gameInfo.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(UITest_HeroList)

bool UITest_HeroList::init(bool quickStart) {
    if (!XUIHeroChoiceList::init()) return false;
    _isQuickStart = quickStart;
    setTitle(XLLocal::localized("选择弓将"));
    return true;
}

XUIHeroChoiceList::Work UITest_HeroList::getWork() const {
    return {.project = HeroProject::Hunting, .status = HeroStatus::hunting, .recallCaption = "回营"};
}

void UITest_HeroList::viewDidLoad() {
    XUIHeroChoiceList::viewDidLoad();
    refresh();
}

// ---------------------------------------------------------------- the list

void UITest_HeroList::refresh() {
    auto* action = XActionDefault::create<XCRGetGongJiang>();
    action->setOnlyOnStage(this);
    action->send(this, &UITest_HeroList::serviceFinished);
}

void UITest_HeroList::serviceFinished(XActionDefault* answer) {
    const Array* kinds = answer->getData()->getPropertyArray("AllGongJiang");
    Array* archers = Array::create();
    // Kinds are matched by the id of the specification, so several owned heroes of one kind all
    // enter the list.
    for (const XCAsObject* kind : objectsOf<XCAsObject>(kinds)) {
        for (XPHero* hero : objectsOf<XPHero>(ownedHeroes())) {
            if (hero->getPHero()->getItemId() == kind->getPropertyStdStr("IHeroID")) archers->addObject(hero);
        }
    }
    XLArrayUtil::sort(archers, sortHeros);
    showHeroes(archers);
}

bool UITest_HeroList::sortHeros(Ref* a, Ref* b) {
    const auto rank = [](Ref* item) {
        const XCIHero* spec = as<XPHero>(item)->getIHero();
        // A hero without a specification has no colour to look up and gets -1, below any real
        // index.
        return spec ? XPItem::findIndex(spec->getColor()) : -1;
    };
    return rank(a) >= rank(b);
}

// ---------------------------------------------------------------- the choice

void UITest_HeroList::heroChosen(XPHero* hero) {
    auto* action = XActionDefault::create<XCRHuntingGameSelectHero>();
    action->request()->setHuntingHeroId(hero->getPHero()->getUid());
    action->setOnlyOnStage(this);
    // The hero is held by a RefPtr, as the list may be rebuilt before the answer comes. An empty
    // heroId in the answer means that nobody hunts now, so the same request serves for sending and
    // for calling back.
    action->send(this, [this, hero = RefPtr(hero)](XActionDefault* answer) {
        handle(hero, !answer->getData()->getPropertyStdStr("heroId").empty());
    });
}

void UITest_HeroList::handle(XPHero* hero, bool hunts) {
    // The panel may be gone or was never set. An empty uid tells it that nobody hunts.
    if (getOwner()) getOwner()->refreshUI(hunts ? hero->getPHero()->getUid() : "");
    // Without a quick start the window closes once an archer is sent, but stays with a fresh list
    // after a recall.
    if (!_isQuickStart) return hunts ? hideByDefaultAnim() : refresh();
    // Without a free hunt the price is shown first, and UITest_gameInfo enters the hunt if the
    // player agrees.
    if (HuntMode::of(1).freeHunts() < 1) return UITest_gameInfo::create(1)->showByDefaultAnim();
    storeArcher(hero->getPHero()->getItemId());
    enterHunt(1);
}
