/*
 * Sells the goods of an activity in the mall. In the list panels a tap stores the row and asks a
 * question, Confirm hands the stored row to the virtual buy, and the base buy passes a successful
 * answer to bought; subclasses change the words, the price or the way of buying. The last panel
 * instead shows the details of the selected row and sends its purchase from request. Panels take
 * the activity's name from the tab while they are initialised, so the tab must be registered and
 * its currentActivityName set before a panel is created.
 */
#include "game/ui/shop/activity/GoodsPanels.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/shop/ShopRequests.h"
#include "game/ui/common/goods/GoodsPicture.h"
#include "game/ui/common/goods/XNodePricedInfo.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/shop/activity/ActivityCells.h"
#include "game/ui/shop/activity/XNodeShopActivityCtrl.h"
#include "game/ui/shop/activity/XUIPearlInlayCtrl.h"
#include "game/ui/shop/draw/DrawParts.h"
#include "game/ui/shop/goods/Purchase.h"
#include "game/ui/shop/goods/XNodeShopItemCell.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XNodeActivityGoodsList)
XL_REGISTER(XNodeShopActivityItemRightCtrl)
XL_REGISTER(XNodeShopActivityRestrictionsCtrl)
XL_REGISTER(XNodeShopActivityLuckyShopCtrl)
XL_REGISTER(XNodeShopActivityItemRightTwoCtrl)

static XNodeShopActivityCtrl* activitiesTab() { return XGroupManager::sharedManager()->getShopActivityCtrl(); }

// Used by the base buy and by the uncommon goods. The price is the one worked out on the client,
// narrowed to float for the request; sending is left to the caller.
static XActionDefault* createPurchase(const GoodsRow& row, double price, const std::string& activity) {
    auto* action = XActionDefault::create<XCRShopActivityBuy>();
    action->request()->setGoodId(row.goods);
    action->request()->setMoney(static_cast<float>(price));
    action->request()->setType(activity);
    return action;
}

template <class Cell>
static void fillWith(XLTableViewCell* cell) {
    // Cell has to offer layoutKindFor, a create that takes its result, and loadData. The names in
    // the row thus decide which layout the cell gets, before its data is loaded.
    const GoodsRow row(as<XCAsObject>(cell->getItem()));
    Cell* content = Cell::create(Cell::layoutKindFor(row.names()));
    cell->setContent(content);
    content->loadData(row.data);
}

// ---------------------------------------------------------------- with a question

bool XNodeActivityGoodsList::init() {
    // The tab is checked first because the next line reads from it; without a tab the panel is not
    // made. The name is copied, so a later selection in the tab does not change which activity
    // this panel buys from.
    if (!activitiesTab() || !XLXUINode::init()) return false;
    _activity = activitiesTab()->currentActivityName;
    _table = XLTableView::createIn(getItemsContainer(), this, "暂无商城信息");
    _table->reselectOnClick = true;
    return true;
}

void XNodeActivityGoodsList::showGoodsOf(const XCAsObject* answer) {
    if (const Array* goods = XNodeShopActivityCtrl::goodsOf(answer, _activity)) _table->setItems(goods, false);
}

std::string XNodeActivityGoodsList::kindWordOf(const GoodsRow& row) const {
    return row.kind() == "Token" ? resourceWord("token") : mallKindWord(row.kind());
}

std::string XNodeActivityGoodsList::bundleTextOf(const GoodsRow& row) const { return resourcesText(row); }

void XNodeActivityGoodsList::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    // The reply to the question comes later, so the row is stored for Confirm. The reference names
    // the stored row itself, and the question is therefore worded from what will be bought.
    const GoodsRow& row = _asked = GoodsRow(as<XCAsObject>(cell->getItem()));
    // A row with more than one name is a bundle: its text lists the parts and its price is only
    // rounded. A single resource reads as its count and its word, so an amount of "500" goes
    // through countText(500) and is followed by the word, or by the raw name when there is no
    // word. Other goods show their name alone.
    const bool isBundle = row.names().size() > 1;
    std::string goods = row.name;
    if (isBundle) {
        goods = bundleTextOf(row);
    } else if (row.kind() == "Resource") {
        const std::string word = resourceWordOf(row);
        goods = countText(XLStringUtil::str2int(row.amount)) + (word.empty() ? row.name : word);
    }
    const std::string price = isBundle ? roundedText(priceOf(row)) : priceText(priceOf(row));
    XLPostConfirm(purchaseQuestion(price, currencyWordOf(row), kindWordOf(row), goods), {this, &XNodeActivityGoodsList::Confirm},
                  -1);
}

void XNodeActivityGoodsList::Confirm(bool yes) {
    if (yes) buy(_asked);
}

void XNodeActivityGoodsList::buy(const GoodsRow& row) {
    // The price comes from the same virtual priceOf that worded the question, applied to the same
    // stored row, so the amount sent matches the amount that the player agreed to.
    XActionDefault* action = createPurchase(row, priceOf(row), _activity);
    action->send(this, [this, action] {
        // The outcome is told in either case, but bought runs only if tellPurchaseOutcome returns
        // true. Overrides of bought can therefore count on a purchase that went through.
        if (tellPurchaseOutcome(action->getData(), PearlWording::ByMail)) bought(action->getData());
    });
}

// The tab makes a panel anew from the answer that it has kept, which would bring back the counts from before a purchase.
static void rememberInTab(const XCAsObject* answer, std::initializer_list<const char*> keys) {
    XCAsObject* kept = activitiesTab() ? activitiesTab()->getDataObj1() : nullptr;
    if (!kept || !answer) return;
    for (const char* key : keys) {
        // A key that the answer lacks keeps its old value in the tab, so callers may list keys
        // that belong to different activities.
        if (Ref* value = answer->getProperty(key)) kept->setProperty(key, value);
    }
}

// ---------------------------------------------------------------- exchanges

static constexpr const char *leftToday = "今天剩余购买次数", *leftThisWeek = "本周限定兑换剩余次数",
                            *allThisWeek = "本周限定兑换总次数";

bool XNodeShopActivityItemRightCtrl::init(XCAsObject* answer) {
    if (!XNodeActivityGoodsList::init()) return false;
    // Both the counts and the goods come from the answer handed in; this panel sends no request of
    // its own when it opens.
    showTimesLeft(answer);
    showGoodsOf(answer);
    return true;
}

void XNodeShopActivityItemRightCtrl::showTimesLeft(const XCAsObject* answer) {
    if (!answer) return;
    // Two of the activities shown here have counts, and for others the labels are left alone. With
    // 3 exchanges left out of 10 this week, the pearl exchange shows "3/10".
    if (_activity == "shopCoinBuy") {
        getLabelLeftTimes1()->setString(XLLocal::localized("剩余兑换次数"));
        getLabelLeftTimes2()->setNumber(answer->getPropertyInt(leftToday));
    } else if (_activity == "shopPearlExchange") {
        getLabelLeftTimes1()->setString(XLLocal::localized("本周限定兑换"));
        getLabelLeftTimes2()->setString(
            XLLocal::text_f("%d/%d", answer->getPropertyInt(leftThisWeek), answer->getPropertyInt(allThisWeek)));
    }
}

void XNodeShopActivityItemRightCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    const GoodsRow row(as<XCAsObject>(cell->getItem()));
    auto* content = XNodeShopItemCell::createFor(row, row.names());
    cell->setContent(content);
    // A bundle is never barred here. A single row is looked up by the part of its id before the
    // first '@', so "a@b" is checked as "a"; once exchanged it turns grey and takes no more taps.
    if (row.names().size() > 1 || !isExchanged(textAt(row.id(), '@', 0))) return;
    cell->setCanSelected(false);
    content->getGray()->setVisible(true);
}

std::string XNodeShopActivityItemRightCtrl::currencyWordOf(const GoodsRow& row) const {
    return row.currency == "purpleCrystal" ? "" : XLLocal::localized(currencyOf(row.currency).word);
}

std::string XNodeShopActivityItemRightCtrl::resourceWordOf(const GoodsRow& row) const {
    return row.name == "pearl" ? XLLocal::localized(currencyOf(row.name).word) : resourceWord(row.name);
}

void XNodeShopActivityItemRightCtrl::bought(XCAsObject* answer) {
    showTimesLeft(answer);
    rememberInTab(answer, {leftToday, leftThisWeek, allThisWeek});
    // The rows are the same as before the purchase, but setting up their cells again lets
    // isExchanged turn the one just exchanged grey.
    if (_activity == "shopPearlExchange") _table->refreshUI();
}

// ---------------------------------------------------------------- limited goods

bool XNodeShopActivityRestrictionsCtrl::init(XCAsObject* answer) {
    if (!XNodeActivityGoodsList::init()) return false;
    _table->getLabelEmpty()->setFontSize(30);
    showGoodsOf(answer);
    return true;
}

void XNodeShopActivityRestrictionsCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillWith<XNodeShopActivityRestrictionsCell>(cell);
}

void XNodeShopActivityRestrictionsCtrl::bought(XCAsObject* answer) {
    // The answer to a purchase brings the goods with their new counts, which replace the rows on
    // show. If it has none, the rows stay, and so does what the tab has kept.
    showGoodsOf(answer);
    Array* goods = XNodeShopActivityCtrl::goodsOf(answer, _activity);
    const XCAsObject* kept = activitiesTab() ? activitiesTab()->getDataObj() : nullptr;
    // The name is used twice because the tab keeps an object under the activity's name, and that
    // object holds the rows under the same name. goodsOf reads this very place when the tab makes
    // the panel again.
    if (auto* info = kept ? as<XCAsObject>(kept->getProperty(_activity)) : nullptr; info && goods)
        info->setProperty(_activity, goods);
}

// Each resource is named only in its own place.
std::string XNodeShopActivityRestrictionsCtrl::bundleTextOf(const GoodsRow& row) const {
    // The index in this table is also the position looked at in the '@' lists. The name
    // "gold@token@coin" with the amount "100@20@5000" gives "100元宝、20军令、5000银币", while
    // "token@gold" gives nothing, since neither word stands in its place. Reordering the table
    // changes which rows match.
    static constexpr std::pair<const char*, const char*> places[] = {
        {"gold", "%s元宝、"}, {"token", "%s军令、"}, {"coin", "%s银币"}};
    std::string text;
    int i = 0;
    for (const auto& [key, format] : places) {
        if (textAt(row.name, '@', i) == key) text += XLLocal::localized_f(format, textAt(row.amount, '@', i).c_str());
        ++i;
    }
    return text;
}

// ---------------------------------------------------------------- the lucky shop

bool XNodeShopActivityLuckyShopCtrl::init() {
    if (!XNodeActivityGoodsList::init()) return false;
    // Until an answer has come there is no price to agree to, so the button stays off; handle sets
    // it from the answer.
    getButtonChange()->setEnabled(false);
    refreshUI();
    return true;
}

// With false this asks for the present goods, with true it asks the server to replace them for the
// price shown. A failed plain load leaves nothing reliable on show and expires the whole tab,
// whereas a refused payment leaves goods and countdown as they are.
void XNodeShopActivityLuckyShopCtrl::load(bool paysForNewGoods) {
    auto* action = XActionDefault::create<XCRShopActivity>();
    action->request()->setChangeLuckyShop(paysForNewGoods);
    action->sendForOutcome(this, [this, action, paysForNewGoods] {
        if (action->isSuccessed()) return handle(action->getData());
        if (!paysForNewGoods) return expireActivities();
        // After an error there may be other goods, and another price: the next tick asks.
        if (!action->isRefused()) _countdown = XTickedCountdown();
    });
}

void XNodeShopActivityLuckyShopCtrl::handle(const XCAsObject* answer) {
    // Answers to loads and to purchases both end here. One that arrives after the panel has left
    // the stage, or that brings no goods, changes nothing, and a running countdown goes on.
    if (!isOnStage() || !XNodeShopActivityCtrl::goodsOf(answer, _activity)) return;
    showGoodsOf(answer);
    // The new picture is stored as the icon, so that the next answer replaces it in turn; the
    // currency may differ from one answer to the next.
    setMoneyIcon(XLNodeUtil::replacePlaceholder(getMoneyIcon(), createPricePicture(answer->getPropertyStdStr("changeType"))));
    getLabelMoney()->setNumber(answer->getPropertyInt("money"));
    getButtonChange()->setEnabled(answer->getPropertyBool("今天是否可以刷新"));
    _countdown = XTickedCountdown(answer->getPropertyInt("下次刷新物品剩余时间"));
    // Kept with the price, so that buttonChangeClicked can tell whether the price was read today.
    _day = XUserProfileManager::getDay();
    showTime();
    schedule(&XNodeShopActivityLuckyShopCtrl::updateCD, 1);
}

void XNodeShopActivityLuckyShopCtrl::showTime() { getLabelTime()->setString(_countdown.getText("还有%02d:%02d:%02d")); }

void XNodeShopActivityLuckyShopCtrl::updateCD(float) {
    if (_countdown.tick()) return showTime();
    // The timer stops before the new request, so one expiry asks once even if the answer takes
    // several seconds. handle starts the timer again.
    unschedule(&XNodeShopActivityLuckyShopCtrl::updateCD);
    getLabelTime()->setString(XLLocal::localized("还有00:00"));
    refreshUI();
}

// The price begins anew each day, perhaps in another currency: he pays none that he has not read.
void XNodeShopActivityLuckyShopCtrl::buttonChangeClicked(Ref*) {
    // If the day has changed or the time has run out, the tap is a plain load that costs nothing
    // and brings the present price; a further tap can then pay it. A price read on day 10 and
    // tapped on day 11 is thus not paid.
    load(_day == XUserProfileManager::getDay() && !_countdown.isOverByNow());
}

void XNodeShopActivityLuckyShopCtrl::buttonHelpClicked(Ref* sender) {
    const int times = XGlobalDefinition::sharedInstance()->getShopDefinition()->getLuckyShopGoodsChangeTimes();
    // Only the daily limit is read from the definition. The steps and prices further down are
    // fixed text, so a change to them has to be made here as well.
    std::string text =
        XLLocal::localized("立即刷新可直接更新幸运商店物品") + "\n" + XLLocal::localized_f("每日最多可手动刷新%d次。", times);
    for (const char* line :
         {"可刷新次数在每日0点重置。", "在幸运商店刷新物品的费用根据使用次数增多而不同。", "第1--2次立即刷新:   50000银币",
          "第3--5次立即刷新:   30紫水晶", "第6--8次立即刷新:   30橙水晶", "第9--10次立即刷新:  40橙水晶"})
        text += "\n" + XLLocal::localized(line);
    XWq3TipNode::showm(sender, text, Size(380, 220), -330, 0);
}

void XNodeShopActivityLuckyShopCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillWith<XNodeShopActivityItemCell>(cell);
    // Goods already bought stay in the list, filled like the others, but a tap on them no longer
    // leads to the question.
    if (GoodsRow(as<XCAsObject>(cell->getItem())).data->getPropertyBool("是否已经购买")) cell->setCanSelected(false);
}

// This price serves the question only: buy in this class sends a position and no amount.
double XNodeShopActivityLuckyShopCtrl::priceOf(const GoodsRow& row) const { return row.payment * priceFactorOf(row); }

std::string XNodeShopActivityLuckyShopCtrl::currencyWordOf(const GoodsRow& row) const {
    return row.currency == "exploits" ? "" : mallCurrencyWord(row.currency);
}

std::string XNodeShopActivityLuckyShopCtrl::kindWordOf(const GoodsRow& row) const {
    return row.kind() == "Talent" ? "" : XNodeActivityGoodsList::kindWordOf(row);
}

// The server is told a position, where other goods stand when the time has run out under the question.
void XNodeShopActivityLuckyShopCtrl::buy(const GoodsRow& row) {
    // If an answer has replaced the rows while the question was open, the stored row has no cell
    // any more and nothing is sent. If the old row is still there but its time is over, new goods
    // are asked for as well.
    const XLTableViewCell* cell = _table->getCellFromItem(row.data);
    if (!cell || _countdown.isOverByNow()) {
        if (cell) refreshUI();
        return XLPostMessage(XLLocal::localized("商品已经更换"));
    }
    auto* action = XActionDefault::create<XCRShopActivityLuckyShopBuy>();
    action->request()->setSelectNum(static_cast<int>(cell->getIndex().index));
    // The goods are updated before the outcome is told, whether or not the purchase went through;
    // handle ignores an answer that brings no goods.
    const auto bought = [this, action] {
        handle(action->getData());
        tellPurchaseOutcome(action->getData(), PearlWording::Untold);
    };
    action->send(this, bought);
}

// ---------------------------------------------------------------- uncommon goods

bool XNodeShopActivityItemRightTwoCtrl::init(Array* goods) {
    // The purchase request needs the activity's name, which comes from the tab, so there is no
    // panel without one.
    if (!activitiesTab()) return false;
    XGroupManager::sharedManager()->setShopActivityItemRightTwoCtrl(this);
    _activity = activitiesTab()->currentActivityName;
    return XNodeGoodsDetailList::init(goods);
}

std::string XNodeShopActivityItemRightTwoCtrl::Offer::neededMaterial() const {
    return goods.currency == "pearl" ? goods.data->getPropertyStdStr("needMaterial") : "";
}

void XNodeShopActivityItemRightTwoCtrl::select(const GoodsRow& row, XLTableViewCell*) {
    // Goods and price are stored together, so the details, the dialog and the request all use one
    // figure. A missing discount counts as 0.
    _offer = {row, discounted(row.payment, row.discount.value_or(0))};
    if (!_offer.neededMaterial().empty()) setTradeCaption("兑   换", true);
    const CurrencyType currency = currencyTypeOf(row.currency);
    const XNodePricedInfo* panel = showDetails(row, _offer.price, currency);
    if (panel && currency == PearlCurrency) panel->captionTradeButton(getTradeButton());
}

void XNodeShopActivityItemRightTwoCtrl::buttonTradeClicked(Ref* sender) {
    // When a material is needed, the dialog takes the place of the usual trade step and calls
    // request on this panel if the player agrees.
    if (_offer.neededMaterial().empty()) return XNodeGoodsDetailList::buttonTradeClicked(sender);
    auto* dialog = XUIPearlInlayCtrl::create();
    dialog->showByDefaultAnim();
    dialog->setView(roundedText(_offer.price), _offer.neededMaterial(), this);
}

void XNodeShopActivityItemRightTwoCtrl::request() {
    XActionDefault* action = createPurchase(_offer.goods, _offer.price, _activity);
    // The id is captured by value because another row may be selected before the answer comes. The
    // outcome is told regardless, but the button changes to "已拥有" only if the same goods are still
    // selected and are a hero that the player now owns.
    const auto bought = [this, action, goods = _offer.goods.goods] {
        if (!tellPurchaseOutcome(action->getData(), PearlWording::Gained) || goods != _offer.goods.goods) return;
        if (ownsHero(goodsSpec<XCIHero>(goods))) setTradeCaption("已拥有", false);
    };
    action->send(this, bought);
}
