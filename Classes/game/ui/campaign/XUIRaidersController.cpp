/*
 * Lists the players who have beaten a troop and replays the fight of the selected one. Opening the
 * panel and pressing refresh take the same path: the table is emptied, a request goes out, and its
 * answer is turned into the new rows.
 */
#include "game/ui/campaign/XUIRaidersController.h"

#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/ui/campaign/FightData.h"
#include "game/ui/campaign/XRaiderInfo.h"
#include "xlib/reflect/ValueBox.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XUIRaidersController)

bool XUIRaidersController::init() {
    if (!XUIPanelContoller::init()) return false;
    setBoundaryTouchRemoveSelf(true);
    return true;
}

void XUIRaidersController::viewDidLoad() {
    _table = XLTableView::createIn(getContainer(), this, XLLocal::localized("暂时无人通关"));
    _table->setPadding(5);
    // The table has to exist by now, since the handler empties it at once. The sender is not used,
    // so null will do.
    buttonRefreshClicked(nullptr);
}

void XUIRaidersController::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    // The cast holds because the table is given only the objects that readRaiders makes.
    cell->setContent(XRaiderInfoCell::create(static_cast<XRaiderInfo*>(cell->getItem())));
}

void XUIRaidersController::requestRefresh() {
    auto* action = XActionDefault::create<XCRInstanceRaiders>();
    action->request()->setIsShowRaider(false);
    action->request()->setTargetPVEId(getITroop()->getId());
    action->request()->setRefreshTroop(100);
    action->setPostWaitingMessage(false);
    action->setOnlyOnStage(this);
    action->startWaiting(getContainer());
    action->send(this, &XUIRaidersController::refreshRequestSuccessed);
}

// The levels go with those of the names that are texts.
static Array* readRaiders(const XCAsObject* answer) {
    Array* raiders = Array::create();
    const Array *names = answer->getPropertyArray("names"), *levels = answer->getPropertyArray("levels");
    for (int i = 0, named = 0; names && i < names->count(); ++i) {
        const auto* name = names->at<String>(i);
        // The counter moves on only for texts: with names {"A", null, "B"} and levels {5, 7}, B
        // gets 7.
        Ref* level = name ? objectAt<Ref>(levels, named++) : nullptr;
        // A name without a level makes no row.
        if (!level || level == NullBox::null()) continue;
        XRaiderInfo* raider = XRaiderInfo::create();
        raider->setName(name->getText());
        raider->setLevel(asInt(level));
        raiders->addObject(raider);
    }
    return raiders;
}

void XUIRaidersController::refreshRequestSuccessed(XActionDefault* action) {
    _table->setItems(readRaiders(action->getData()), true);
}

void XUIRaidersController::buttonRefreshClicked(Ref*) {
    _table->setItems(Array::create(), false);
    // While the answer is awaited, an empty list does not yet mean that nobody has won, so the
    // text is hidden.
    _table->getLabelEmpty()->setVisible(false);
    requestRefresh();
}

void XUIRaidersController::buttonWatchClicked(Ref*) {
    // Without a selected row the button does nothing.
    if (const XLTableViewCell* cell = _table->getSelectedCell())
        watchRaider(getITroop(), static_cast<int>(cell->getIndex().index));
}
