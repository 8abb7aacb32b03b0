/*
 * Lists the goods in rows that exchange them, and serves buttons outside the rows as well. Both
 * ways send XCRGoodsExchange with the uid of the player's goods and report the gem through
 * XModelExchangeUnit::tellGem.
 */
#include "game/ui/workshop/XNodeWorkshopExchange.h"

#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/workshop/XModelExchangeUnit.h"

XL_REGISTER(XNodeWorkshopExchange)

bool XNodeWorkshopExchange::init() {
    if (!XNodeWorkshopPage::init()) return false;
    createList(getConta());
    return true;
}

XModelGoodsUnit* XNodeWorkshopExchange::createRow() { return XModelExchangeUnit::create(); }

void XNodeWorkshopExchange::btnShowExchangeInfo(Ref* sender) { showHelp(sender); }

void XNodeWorkshopExchange::btnExchangeClick(Ref* sender) {
    constexpr int firstTag = 10;
    auto* button = as<Node>(sender);
    // Tag 10 stands for place 0, so a button tagged 12 means "Goods-3". Goods that the player does
    // not own send nothing.
    const XCPGoods* goods = button ? ownedGoodsAt(button->getTag() - firstTag) : nullptr;
    if (!goods) return;
    auto* action = XActionDefault::create<XCRGoodsExchange>();
    action->request()->setGoodsUid(goods->getUid());
    action->setOnlyOnStage(this);
    action->send(this, [button](XActionDefault* exchange) { XModelExchangeUnit::tellGem(exchange, button); });
}
