/*
 * Holds the two lists of the mall: one asks before it buys, the other shows details and buys at
 * the button. In both, a tap fixes the row with its terms and the price in members, and the later
 * request is built from these by createPurchase. A tap also takes the red dot from the goods,
 * which may in turn clear the dots of the sub-category and the tabs. The category bar supplies the
 * shelf named in a purchase and is asked to reload after goods that are sold once.
 */
#include "game/ui/shop/mall/GoodsLists.h"

#include "game/request/XActionDefault.h"
#include "game/request/shop/ShopRequests.h"
#include "game/ui/common/control/StatusMenu.h"
#include "game/ui/common/goods/XNodePricedInfo.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/shop/goods/Purchase.h"
#include "game/ui/shop/goods/XNodeShopItemCell.h"
#include "game/ui/shop/mall/XUIShopMallController.h"
#include "game/ui/shop/mall/XUIShopTitleCtrl.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShopShowOneCtrl)
XL_REGISTER(XUIShopShowTwoCtrl)

static XUIShopTitleCtrl* categoryBar() { return XGroupManager::sharedManager()->getShopTitleCtrl(); }

// The price may differ from row.payment, and that difference alone tells the server of a discount:
// a payment of 100 with a price of 80 sets the flag. So row.payment must be the full price under
// the same terms from which the price was worked out.
static XAction<XCRShopGoodsBuy>* createPurchase(const GoodsRow& row, double price) {
    auto* action = XActionDefault::create<XCRShopGoodsBuy>();
    XCRShopGoodsBuy* request = action->request();
    request->setGoodId(row.goods);
    request->setMoney(static_cast<float>(price));
    request->setType(row.currency == premiumCurrency ? 1 : 2);
    request->setHasDiscount(price != row.payment);
    request->setIsActivity(row.isActivity);
    // The shelf is sent as main type and second type, for example "3@1". Without a category bar
    // the field is not set.
    if (const auto* bar = categoryBar()) request->setGoodsUrl(XLLocal::text_f("%d@%d", bar->getMainType(), bar->getSecondType()));
    return action;
}

// One of the shelf's unseen goods has been seen. With the last of them go the dots of the tabs and the button that led there.
static void unmarkShelf(Shelf shelf) {
    // One entry goes before the rest is read. With {3,0} listed twice and {3,1} once, the first
    // call leaves all dots, and the second clears sub-category 0 while tab 3 keeps its dot for
    // {3,1}.
    RedDots::forgetShelfOnce(shelf);
    const std::vector<Shelf> left = RedDots::shelves();
    if (StatusMenu* menu = StatusMenu::getOpen()) menu->shopObserverNotif();
    if (auto* mall = XGroupManager::sharedManager()->getShopMallController()) {
        if (std::ranges::count(left, shelf.mainType, &Shelf::mainType) == 0) mall->setTabRedMark(shelf.mainType, false);
        // The first tab is lit by a shelf of any category, so it goes dark only when none is left.
        if (left.empty()) mall->setTabRedMark(XUIShopMallController::offersTab, false);
    }
    if (const auto* bar = categoryBar(); bar && std::ranges::count(left, shelf) == 0) bar->getSubTypeBar()->refreshUI();
}

// Goods that show no dot, as those of tomorrow, keep theirs for the day on which they do.
static void markAsSeen(const GoodsRow& row, XLTableViewCell* cell) {
    // The dot itself is the sign that the goods are unseen. Once it is removed, further taps on
    // this cell return here and cannot count the goods twice.
    Node* dot = cell->getContent()->getChildByTag(redDotTag);
    if (!dot) return;
    dot->removeFromParent();
    if (const auto shelf = RedDots::forgetGoods(row.id())) unmarkShelf(*shelf);
}

// ---------------------------------------------------------------- with a question

bool XUIShopShowOneCtrl::init(Array* goods) {
    if (!XLXUINode::init()) return false;
    XLTableView* table = XLTableView::createIn(getItemsContainer(), this, "暂无商城信息");
    table->setItems(goods, false);
    table->reselectOnClick = true;
    return true;
}

void XUIShopShowOneCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    const GoodsRow row(as<XCAsObject>(cell->getItem()));
    cell->setContent(XNodeShopItemCell::createFor(row, row.names()));
}

void XUIShopShowOneCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    const GoodsRow plain(as<XCAsObject>(cell->getItem()));
    // Only an activity that runs today changes the terms here. The list with details also takes
    // those of tomorrow.
    _asked = plain.withActivityTermsIf(plain.isActivity);
    // Here an activity changes what he gets, not what he pays.
    _asked.payment = plain.payment;
    _asked.currency = plain.currency;
    _price = discounted(plain.payment, plain.discount.value_or(0));
    markAsSeen(_asked, cell);
    // The question and the later request use the same stored row and price, so the player confirms
    // exactly what is sent.
    XLPostConfirm(mallQuestion(_asked, _price), {this, &XUIShopShowOneCtrl::Confirm}, -1);
}

void XUIShopShowOneCtrl::Confirm(bool yes) {
    if (!yes) return;
    auto* action = createPurchase(_asked, _price);
    action->send(this, [action] { tellPurchaseOutcome(action->getData(), PearlWording::ByMail); });
}

// ---------------------------------------------------------------- with details

bool XUIShopShowTwoCtrl::init(Array* goods) {
    // Through this registration the category bar finds the list and refills it when the same shelf
    // is loaded again.
    XGroupManager::sharedManager()->setShopShowTwoCtrl(this);
    return XNodeGoodsDetailList::init(goods);
}

void XUIShopShowTwoCtrl::select(const GoodsRow& row, XLTableViewCell* cell) {
    const bool isAmongOffers = XUIShopTitleCtrl::showsWeeklyOffers();
    _goods = row.withActivityTermsIf(row.isActivity || row.isTomorrowActivity);
    // Goods whose activity starts tomorrow lose today's discount outside the first category. A
    // discount for tomorrow goes before today's: with 7 for tomorrow and 9 for today, the price is
    // worked out with 7.
    const float todaysDiscount = !row.isTomorrowActivity || isAmongOffers ? row.discount.value_or(0) : 0;
    _price = discounted(_goods.payment, row.tomorrowDiscount.value_or(todaysDiscount));

    const CurrencyType currency = _goods.currency == "pearl" ? PremiumCurrency : currencyTypeOf(_goods.currency);
    if (const auto* panel = showDetails(_goods, _price, currency)) panel->captionTradeButton(getTradeButton());
    // The property must be present, so that a package without it is not taken for one already
    // bought.
    if (row.isPackage && row.data->hasProperty("canPackageBuy") && !row.data->getPropertyBool("canPackageBuy"))
        setTradeCaption("已购买", false);
    // This comes after the test for bought packages, so the caption for tomorrow wins when both
    // apply.
    if (isAmongOffers && (row.isForTomorrow() || row.data->getPropertyBool("isPackageTorrow")))
        setTradeCaption("明日购买", false);
    markAsSeen(_goods, cell);
}

void XUIShopShowTwoCtrl::request() {
    auto* action = createPurchase(_goods, _price);
    action->request()->setIsPackage(_goods.isPackage);
    // The row is copied because the player may select other goods before the answer comes. The
    // caption then changes only if the bought goods are still the selected ones.
    const auto paid = [this, action, bought = _goods] {
        const bool isHero = bought.kind() == "Hero", isSoldOnce = isHero || bought.kind() == "Package";
        // The outcome is told first in this test, so the player hears of it even when the list has
        // left the stage or the goods can be bought again.
        if (!tellPurchaseOutcome(action->getData(), PearlWording::Gained) || !isSoldOnce || !isOnStage()) return;
        if (bought.goods == _goods.goods) setTradeCaption(isHero ? "已拥有" : "已购买", false);
        if (XUIShopTitleCtrl* bar = categoryBar()) bar->refreshUI(bar->getMainType(), bar->getSecondType());
    };
    action->send(this, paid);
}
