/*
 * Fetches the goods of one kind, spreads them over the grid and sends the purchase of the chosen
 * one. requestList leads to serviceFinished, which stores the list, draws the units and picks one
 * of them. Unit i stands for entry i of _goods, and choose sets _chosen, which
 * buttonExchangeClicked then buys. The subclasses name their kind and make the card; talents also
 * replace the check, the name and the icon, because those come from the list and not from a
 * specification.
 */
#include "game/ui/tower/exchange/ExchangeTabs.h"

#include "game/model/view/XIconCreator.h"
#include "game/model/view/XPEquip.h"
#include "game/request/tower/TowerRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/tower/exchange/ExchangeDetails.h"
#include "game/ui/window/PageContent.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodeBaizhanExchangeTab)
XL_REGISTER(XNodeBaizhanEquipExchange)
XL_REGISTER(XNodeBaizhanInlayExchange)
XL_REGISTER(XNodeBaizhanTalentExchange)

bool XNodeBaizhanExchangeTab::init() {
    if (!initWith(Refresh)) return false;
    reload();
    return true;
}

// ---------------------------------------------------------------- the list

void XNodeBaizhanExchangeTab::reload() { requestList(Offer::Present); }

// No price is shown before the first list, and so none is paid.
void XNodeBaizhanExchangeTab::buttonRefreshClicked(Ref*) {
    // The price label doubles as the sign that an answer has come, so it must stay empty until
    // serviceFinished writes to it.
    requestList(getLabelGold()->getString().empty() ? Offer::Present : Offer::New);
}

// A refusal of new goods leaves the present ones, and with them the tab.
void XNodeBaizhanExchangeTab::requestList(Offer offer) {
    auto* action = XActionDefault::create<XCRBaiZhanExchange>();
    action->request()->setChangeType(getKind());
    // Flush type 0 asks for the goods as they stand, the kind of the tab for new ones.
    action->request()->setFlushType(offer == Offer::New ? getKind() : 0);
    if (offer == Offer::Present) return askForContent(this, action, &XNodeBaizhanExchangeTab::serviceFinished);
    action->send(this, &XNodeBaizhanExchangeTab::serviceFinished, [this](XActionDefault* failed) {
        // This asks for the present goods, so it cannot pay for a second change.
        if (!failed->isRefused()) reload();  // after an error he may have paid for other goods
    });
}

void XNodeBaizhanExchangeTab::serviceFinished(XActionDefault* answer) {
    constexpr int topLeftUnit = 12;
    // Written before the list is checked, so the price is up to date even if the list is then
    // turned down.
    getLabelGold()->setNumber(answer->getData()->getPropertyInt("刷新商品需要元宝数"));
    // A list of another length is dropped whole, and _goods, the units and _chosen go on matching
    // each other.
    Array* goods = rowsOf(answer->getData(), "兑换列表", "兑换物品");
    // The grid shows whole lists only, and what it shows must be what a tap buys.
    if (!goods || goods->count() != getUnits()->count()) return;
    _goods = goods;
    refreshUI();
    // Picking a unit at once replaces the card and the choice left from the old list, whose goods
    // may no longer be on offer.
    unitClicked(getUnits()->objectAtIndex(topLeftUnit));
}

void XNodeBaizhanExchangeTab::refreshUI() {
    constexpr int iconTag = 10000;
    for (int i = 0; i < getUnits()->count(); ++i) {
        auto* unit = getUnits()->at<Node>(i);
        const auto* goods = _goods->at<XCAsObject>(i);
        // The old icon goes first, also from units that get no new one; the tag is what finds it
        // again at the next refresh.
        unit->removeChildByTag(iconTag);
        // This check must come before createIcon, whose version for equipment and gems uses the
        // specification without testing it for null.
        unit->setVisible(goods && isKnown(goods));
        Node* icon = unit->isVisible() ? createIcon(goods, unit->getContentSize()) : nullptr;
        if (!icon) continue;
        icon->setAnchorPoint(XL_LEFT_BOTTOM);
        unit->addChild(icon, 1, iconTag);
    }
}

// ---------------------------------------------------------------- the exchange

void XNodeBaizhanExchangeTab::choose(int index) {
    auto* goods = objectAt<XCAsObject>(_goods, index);
    XNodeBaiZhanInfo* details = goods && isKnown(goods) ? createDetails(goods) : nullptr;
    // Goods count as chosen only if their card could be made, so nothing can be bought that is not
    // described beside the grid.
    _chosen = details ? goods : nullptr;
    showDetails(details, CardEntry::AtOnce);
}

void XNodeBaizhanExchangeTab::buttonExchangeClicked(Ref*) {
    // No choice and a choice without a name both give an empty text, and then nothing is sent.
    const std::string name = _chosen ? getGoodsName(_chosen) : "";
    if (name.empty()) return;
    auto* action = XActionDefault::create<XCRCrystalExchange>();
    action->request()->setItemId(_chosen->getPropertyStdStr("id"));
    action->request()->setType(getKind());
    announce(action, name);
    action->send(this, &XNodeBaizhanExchangeTab::actionExchangeSuccessed);
}

// ---------------------------------------------------------------- equipment and gems

static const XCIItem* specOf(const XCAsObject* goods) {
    return as<XCIItem>(XCItemSpecManager::sharedManager()->getItemForID(goods->getPropertyStdStr("id")));
}

bool XNodeBaizhanExchangeTab::isKnown(const XCAsObject* goods) const {
    const XCIItem* spec = specOf(goods);
    // The equipment tab accepts only specifications of equipment, the gem tab those of any item. A
    // missing one stays null through the cast and counts as unknown.
    return getKind() == Equipment ? dynamic_cast<const XCIEquip*>(spec) : spec;
}

std::string XNodeBaizhanExchangeTab::getGoodsName(const XCAsObject* goods) const {
    const XCIItem* spec = specOf(goods);
    return spec ? spec->getName() : "";
}

Node* XNodeBaizhanExchangeTab::createIcon(const XCAsObject* goods, const Size& unit) const {
    XLGraph* icon = XIconCreator::getDefault()->getGraph(specOf(goods)->getIcon());
    XLNodeUtil::scaleToSize(icon, unit, true);
    return icon;
}

XNodeBaiZhanInfo* XNodeBaizhanEquipExchange::createDetails(XCAsObject* goods) const {
    return XNodeBaiZhanEquipInfo::create(goods);
}

XNodeBaiZhanInfo* XNodeBaizhanInlayExchange::createDetails(XCAsObject* goods) const {
    return XNodeBaiZhanInlayInfo::create(goods);
}

// ---------------------------------------------------------------- talents

Node* XNodeBaizhanTalentExchange::createIcon(const XCAsObject* goods, const Size& unit) const {
    XLGraph* icon = XNodeBaiZhanTalentInfo::createIcon(goods, 0.6f, 0.5f);
    // The bounding box includes the scale, so the icon is centred by its drawn size: 60 wide in a
    // unit of 100, it starts at x 20. This suits the left bottom anchor that refreshUI sets
    // afterwards.
    if (icon) icon->setPosition((Vec2(unit) - Vec2(icon->getBoundingBox().size)) / 2);
    return icon;
}

XNodeBaiZhanInfo* XNodeBaizhanTalentExchange::createDetails(XCAsObject* goods) const {
    return XNodeBaiZhanTalentInfo::create(goods);
}

void XNodeBaizhanTalentExchange::actionExchangeSuccessed(XActionDefault* action) {
    // The exchange has already gone through at this point; the answer may add a warning, and an
    // empty text means there is none.
    const std::string warning = action->getData()->getPropertyStdStr("天赋超过警告上限");
    if (!warning.empty()) XLPostMessage(warning);
}
