/*
 * Runs a window with a list of heroes, the card of the clicked one and a button that confirms him.
 * An heir passes heroes to showHeroes or uids to showHeroesByUid, and both end in a refill of the
 * table. A click on a cell sets the button by the hero's status. The button then leads to
 * heroChosen, for a deployed hero only after withdrawHero has succeeded.
 */
#include "game/ui/common/hero/XUIHeroChoiceList.h"

#include "game/model/view/XPItem.h"
#include "game/ui/common/cell/XWq3CellHero.h"
#include "game/ui/common/hero/HeroCard.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroStatus.h"
#include "game/ui/common/hero/Withdrawal.h"
#include "game/ui/common/list/Refill.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XUIHeroChoiceList)

void XUIHeroChoiceList::viewDidLoad() {
    _table = XLTableView::createIn(getHeroList(), this, XLLocal::localized(getWork().nobody));
    getYesButton()->setEnabled(false);
}

// Needs the table from viewDidLoad. The button and the card are reset, as they may still stand for
// a hero of the old list.
void XUIHeroChoiceList::showHeroes(const Array* heroes) {
    getYesButton()->setEnabled(false);
    showHeroCard(getXuiNode(), nullptr);
    refillKeepingRecord(_table, heroes);
}

void XUIHeroChoiceList::showHeroesByUid(const Array* uids) {
    Array* heroes = Array::create();
    for (const String* uid : objectsOf<String>(uids)) {
        // Uids of heroes the player does not own are skipped.
        if (XPHero* hero = ownedHero(uid->getText())) heroes->addObject(hero);
    }
    XLArrayUtil::sort(heroes, XPItem::sortEveryThingModelFunction);
    showHeroes(heroes);
}

void XUIHeroChoiceList::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellHero::create(cell->getItem()));
}

void XUIHeroChoiceList::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    auto* hero = as<XPHero>(cell->getItem());
    showHeroCard(getXuiNode(), hero);
    const Work work = getWork();
    // For a hunt, with status 3, a hunting hero can be recalled, an idle or deployed one can be
    // chosen, and a mining one leaves the button disabled. The default status -1 equals none in
    // HeroStatus, so nobody is recalled.
    const bool recalls = hero->getPHero()->getStatus() == work.status;
    getYesButton()->setString(XLLocal::localized(recalls ? work.recallCaption : work.caption));
    getYesButton()->setEnabled(recalls || !isAway(*hero->getPHero()));
}

void XUIHeroChoiceList::heroClicked(Ref*) { XWindows::open("XUIHeroController"); }

void XUIHeroChoiceList::noClicked(Ref*) { hideByDefaultAnim(); }

void XUIHeroChoiceList::yesClicked(Ref*) {
    const RefPtr<XPHero> hero = as<XPHero>(_table->getSelectedItem());
    if (!hero) return;
    // A hero to be recalled comes this way too, so heroChosen has to tell the cases apart by his
    // status.
    if (hero->getPHero()->getStatus() != HeroStatus::deployed) return heroChosen(hero);
    // The callback holds the window and the hero, so that both still exist when the answer comes.
    // An heir must name a project with a question here, which the default Formation lacks.
    withdrawHero(hero, getWork().project, getNode(), [keep = RefPtr(this), hero] { keep->heroChosen(hero); });
}
