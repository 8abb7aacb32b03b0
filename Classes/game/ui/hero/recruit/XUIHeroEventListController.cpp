/*
 * Turns the ids that a search returned into heroes and lists them in a panel, one row for each.
 * showWithEvents is the way in: it resolves the ids, stores the heroes in Items and opens the
 * panel, whose viewDidLoad gives them to a table that asks tableViewSetupCell for the rows.
 */
#include "game/ui/hero/recruit/XUIHeroEventListController.h"

#include "game/model/view/XPHero.h"
#include "game/ui/common/event/EventOutcome.h"
#include "game/ui/common/picture/CellParts.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIHeroEventListController)

bool XUIHeroEventListController::init() {
    if (!XUIPanelContoller::init()) return false;
    setAutoFadeBackground(true);
    setBoundaryTouchRemoveSelf(true);
    return true;
}

void XUIHeroEventListController::showWithEvents(const std::vector<std::string>& ids) {
    Array* heroes = Array::create();
    for (const std::string& id : ids) {
        // Items that are not heroes are dropped, while an id that occurs twice gives two rows.
        if (auto* hero = as<XCIHero>(XCItemSpecManager::sharedManager()->getItemForID(id))) heroes->addObject(hero);
    }
    // No panel is created for an empty list, so one null check covers both that case and a failed
    // create.
    XUIHeroEventListController* panel = heroes->count() > 0 ? create() : nullptr;
    if (!panel) return;
    panel->setItems(heroes);
    panel->showByDefaultAnim();
}

void XUIHeroEventListController::viewDidLoad() { XLTableView::createIn(getContainer(), this, "")->setItems(getItems(), true); }

void XUIHeroEventListController::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    constexpr int frameTag = 4;
    XPHero* hero = XPHero::create(cell->getItem());
    XLNode* row = XLXUIReader::sharedReader()->createNodeFromName("hero_events_unit");
    // Without a hero or a row layout the cell stays without content.
    if (!hero || !row) return;
    const EventOutcome outcome{.dialog = hero->getIHero()->getDialog(),
                               .result = XLLocal::localized("寻访到“") + hero->getName() + XLLocal::localized("”"),
                               .icon = hero->getIconTexture()};
    outcome.showIn(row);
    copyPicture(row->tgetXLGraph(frameTag), hero->getBorderGraph80());
    cell->setContent(row);
}
