/*
 * Makes and sells the goods of one row. A tap on production opens the cooldown window or goes on
 * to produce, which sends the request together with the page's up-output choice. The answer first
 * plays the production effect over the row, then lets the gain rise from the tapped button. That
 * gain is worked out as the difference from the stock noted on sending.
 */
#include "game/ui/workshop/XModelProductUnit.h"

#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/common/event/MailedPearls.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XModelProductUnit)

bool XModelProductUnit::init(XNodeWorkshopProduct* page) {
    // Set before the base init, so that it is there for whatever that calls. The pointer is weak,
    // as the page holds its rows and not the other way round; produce gives up once it is null.
    _page = page;
    return XModelGoodsUnit::init();
}

void XModelProductUnit::refreshUnit() {
    constexpr int produceTag = 0, forceTag = 10, sellTag = 20;
    XModelGoodsUnit::refreshUnit();
    getShellLabel()->setNumber(getPGoods() ? getPGoods()->getIncome() : 0);

    // Just one of the two production buttons is enabled: with a maximum of 10, the plain one up to
    // 9 productions and the forced one from 10 on.
    const bool isUsedUp = productionTimes() >= productionTimesMax();
    enableButton(produceTag, !isUsedUp);
    enableButton(forceTag, isUsedUp);
    enableButton(sellTag, getStock() != 0);
}

// ---------------------------------------------------------------- making

void XModelProductUnit::btnProductClick(Ref* sender) {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Only plain production is held up by the cooldown; the forced one goes straight to produce.
    if (profile && profile->getGoodsProductionLocked())
        XUICoolingTimeController::create(CoolDown::Production)->showByDefaultAnim();
    else produce(Free, sender);
}

void XModelProductUnit::btnForceProductClick(Ref* sender) { produce(Forced, sender); }

void XModelProductUnit::produce(ProductionType type, Ref* button) {
    const XCIGoods* goods = goodsAt(getGoodsIndex());
    if (!goods || !_page) return;
    auto* action = XActionDefault::create<XCRGoodsProduction>();
    action->request()->setType(type);
    action->request()->setGoodsId(goods->getId());
    action->request()->setUpOutput(_page->isUpOutputSelected());
    // The button travels with the action, and refreshNodeCallbackBuy takes it from there to place
    // the text.
    action->setContextNode(as<Node>(button));
    // The stock is copied now, since the player's goods may already hold the new number when the
    // answer is handled.
    action->send(this, [this, stock = getStock()](XActionDefault* made) { refreshNodeCallbackBuy(made, stock); });
}

static XCPGoods* goodsOfAnswer(const XActionDefault* action) {
    // The goods may come as a new record or as a changed one. The first match counts, with added
    // records before updated ones.
    for (const Array* records : {action->getItemsAdd(), action->getItemsUpdate()}) {
        if (!records) continue;
        for (Ref* each : *records) {
            if (auto* goods = as<XCPGoods>(each)) return goods;
        }
    }
    return nullptr;
}

static std::string gainText(const XCPGoods& goods, long long gain, int pearls) {
    const XCItemSpec* spec = XCItemSpecManager::sharedManager()->getItemForID(goods.getGoodsId());
    const std::string text = XLCoreTextParser::escape(spec ? spec->getName() : "") + "+" + std::to_string(gain);
    // The second line appears only from 1 pearl on.
    return pearls < 1 ? text : text + "\n" + mailedPearlsText("累计生产次数达标", pearls);
}

void XModelProductUnit::refreshNodeCallbackBuy(XActionDefault* action, int stockBefore) {
    const XCPGoods* goods = goodsOfAnswer(action);
    const int pearls = action->getData()->getPropertyInt("pearl");
    // The answer holds the new total, not the gain: 20 now and 12 before show "+8". Subtracting as
    // long long cannot overflow.
    const std::string gain = goods ? gainText(*goods, static_cast<long long>(goods->getNumber()) - stockBefore, pearls) : "";
    XNodeWorkshopProduct::playProduction(
        this, [gain, button = RefPtr(action->getContextNode())] { XWq3PopUpLabel::rise(gain, button.get()); });
}

// ---------------------------------------------------------------- selling

void XModelProductUnit::btnSellOutClick(Ref* sender) {
    if (!getPGoods()) return;
    auto* action = XActionDefault::create<XCRGoodsSell>();
    action->request()->setGoodsUid(getPGoods()->getUid());
    action->setOnlyOnStage(this);
    // The income is read on sending, because the sold goods may be gone from the profile when the
    // answer comes.
    action->send(this, [button = RefPtr(as<Node>(sender)), income = getPGoods()->getIncome()] {
        XWq3PopUpLabel::rise(XLLocal::localized_f("获得%d银币", income), button.get());
    });
}
