/*
 * Shows on a row which gem its goods can be exchanged for, and sends the exchange. refreshUnit
 * runs on loading and again when the profile changes, so it derives the button's state and the
 * gem's icon afresh from the stock. The answer goes to tellGem, which is static because the
 * exchange page uses it for buttons of its own.
 */
#include "game/ui/workshop/XModelExchangeUnit.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/view/XIconCreator.h"
#include "game/model/view/XPItem.h"
#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/richtext/XLCoreTextParser.h"

XL_REGISTER(XModelExchangeUnit)

static constexpr int gemPlaceTag = 6, exchangeTag = 7, gemTag = 666;

void XModelExchangeUnit::refreshUnit() {
    XModelGoodsUnit::refreshUnit();
    if (ownsAnyGoods()) getFunctionNameLabel()->setString(getDataObj()->getExchangeFunction());

    // The goods are tested apart from the stock, since their level is read below: a required
    // number of 0 would let a stock of 0 pass without them.
    const bool isEnough =
        getPGoods() && getStock() >= XGlobalDefinition::sharedInstance()->getWorkShopDefinition()->getExchangeInlayGoodsNum();
    enableButton(exchangeTag, isEnough);
    // The old icon goes in either case. Otherwise icons would pile up with each refresh, and one
    // would remain after the stock has become too small.
    getXuiNode()->removeChildByTag(gemTag);
    // Levels count from 1 and grades from 0: goods of level 3 show the gem of grade 2.
    if (isEnough) showGem(getPGoods()->getLevel() - 1);
}

static const XCIInlayItem* findGem(int type, int grade) {
    const Array* gems = XCItemSpecManager::sharedManager()->getItemsForGroupID("IInlayItem");
    if (!gems) return nullptr;
    for (Ref* each : *gems) {
        if (const auto* gem = as<XCIInlayItem>(each); gem && gem->getType() == type && gem->getGrade() == grade) return gem;
    }
    return nullptr;
}

void XModelExchangeUnit::showGem(int grade) {
    // The index of the goods serves as the type of the gem.
    const XCIInlayItem* gem = findGem(getGoodsIndex(), grade);
    const Node* place = getXuiNode()->getChildByTag(gemPlaceTag);
    if (!gem || !place) return;
    XLGraph* icon = XIconCreator::getDefault()->getGraph(gem->getIcon());
    addItemFrame(icon);
    addGemLevel(icon, grade);
    icon->setPosition(place->getPosition());
    // The tag is what lets the next refresh find this icon and remove it.
    getXuiNode()->addChild(icon, place->getZOrder(), gemTag);
}

// ---------------------------------------------------------------- exchanging

void XModelExchangeUnit::btnExchangeClick(Ref*) {
    if (!getPGoods()) return;
    auto* action = XActionDefault::create<XCRGoodsExchange>();
    action->request()->setGoodsUid(getPGoods()->getUid());
    action->setOnlyOnStage(this);
    action->send(this, [this](XActionDefault* exchange) { tellGem(exchange, getXuiNode()->getChildByTag(gemPlaceTag)); });
}

static XCPInlayItem* lastGemOf(const Array* records) {
    // Runs from the end, so the last gem in the list is taken. Null records count as an empty
    // list.
    for (int i = records ? records->count() : 0; i-- > 0;) {
        if (auto* gem = records->at<XCPInlayItem>(i)) return gem;
    }
    return nullptr;
}

void XModelExchangeUnit::tellGem(const XActionDefault* exchange, Node* place) {
    XCPInlayItem* gem = lastGemOf(exchange->getItemsAdd());
    // Changed records are looked at only if no gem is among the added ones.
    if (!gem) gem = lastGemOf(exchange->getItemsUpdate());
    // The name is escaped so that none of its characters is read as rich text markup.
    if (gem) XWq3PopUpLabel::rise(XLCoreTextParser::escape(XPItem::createWithItem(gem)->getName()) + "+1", place);
    else XLPostMessage("no exchange item down");
}
