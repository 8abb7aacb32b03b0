/*
 * Lists the seeds on sale and leads a press of the buy button one of three ways: to the quantity
 * bar, to an offer of the card, or to a gold unlock that is sent to the server. Which way is open
 * follows from seedLock, worked out afresh from the player's rights on each tap and each press.
 * _rights holds only the rights of the last refresh, so that a profile change rebuilds the list
 * when they differ.
 */
#include "game/ui/farm/seeds/XUIPlant_shop.h"

#include "game/request/XActionDefault.h"
#include "game/request/farm/FarmRequests.h"
#include "game/ui/farm/seeds/QuantityBars.h"
#include "game/ui/farm/seeds/SeedCells.h"
#include "game/world/XWindows.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XUIPlant_shop)

bool XUIPlant_shop::init() {
    setTitle(XLLocal::localized("商店"));
    return XUIPlantSeedPanel::init();
}

void XUIPlant_shop::viewDidLoad() {
    createList("暂无出售种子", getBuyClick());
    refreshUI();
}

// He may have bought the card, or his farm may have risen.
void XUIPlant_shop::profileChanged() {
    if (SeedRights::ofPlayer() != _rights) refreshUI();
}

void XUIPlant_shop::refreshUI() {
    _rights = SeedRights::ofPlayer();
    Array* onSale = Array::create();
    for (XCISeed* seed : objectsOf<XCISeed>(XCItemSpecManager::sharedManager()->getItemsForGroupID("ISeed"))) {
        if (isOnSale(*seed)) onSale->addObject(seed);
    }
    _table->setItems(onSale, true);
}

void XUIPlant_shop::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XNodeCellSeed::create(cell->getItem()));
}

void XUIPlant_shop::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    constexpr Color3B red{255, 0, 0}, plain{243, 233, 179};
    selectSeed(as<XCISeed>(cell->getItem()));
    // The lock has its say after selectSeed, which enables the button for any seed; in the other
    // order a seed locked by farm level could be bought.
    const SeedRights rights = SeedRights::ofPlayer();
    const SeedLock lock = seedLock(*_seed, rights);
    getSeedLevel()->setColor(lock == SeedLock::FarmLevel && rights.unlocked != "" ? red : plain);
    getShuoMingAdd()->setString(unlockNote(*_seed, rights));
    getBuyClick()->setEnabled(lock != SeedLock::FarmLevel);
    // FarmLevel also reads as a purchase, but its button is disabled just above.
    getBuyClick()->setString(XLLocal::localized(lock == SeedLock::Card || lock == SeedLock::Gold ? "解 锁" : "购 买"));
}

// By the rights that he has now: he may have bought the card meanwhile.
void XUIPlant_shop::buyClicked(Ref*) {
    switch (seedLock(*_seed, SeedRights::ofPlayer())) {
        case SeedLock::None: return XUIPlant_buyBar::create(_seed.get())->showByDefaultAnim();
        case SeedLock::Card: return XLPostConfirm(XLLocal::localized("是否购买月卡？"), {this, &XUIPlant_shop::bindConfirm1}, -1);
        case SeedLock::Gold:
            return XLPostConfirm(XLLocal::localized_f("是否花费%d元宝解锁%s", _seed->getLockGold(), _seed->getCnname().c_str()),
                                 {this, &XUIPlant_shop::bindConfirm2}, -1);
        case SeedLock::FarmLevel: return;
    }
}

void XUIPlant_shop::bindConfirm1(bool yes) {
    if (yes) XWindows::open("XUIShortVipController");
}

void XUIPlant_shop::bindConfirm2(bool yes) {
    if (!yes) return;
    auto* action = XActionDefault::create<XCRPlantBuySeed>();
    action->request()->setUnLock(true);
    action->request()->setSeedId(_seed->getId());
    // The answer calls back into this window, so the request is tied to its being on stage.
    action->setOnlyOnStage(this);
    action->send(this, &XUIPlant_shop::refreshUI);
}
