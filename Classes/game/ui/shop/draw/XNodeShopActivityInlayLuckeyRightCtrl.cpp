/*
 * Sells gems for two currencies and tracks for each whether its single draw is free. refreshUI
 * fills both SingleDraw records and the price table from the data, and the timers count down to
 * the next free draw. A click sends a free draw at once, while a paid one passes through ask and
 * Confirm. sendDraw then withdraws the free offer, has the tab refreshed and opens the dialog with
 * the gems.
 */
#include "game/ui/shop/draw/XNodeShopActivityInlayLuckeyRightCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/shop/ShopRequests.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/shop/activity/XNodeShopActivityCtrl.h"
#include "game/ui/shop/draw/DrawParts.h"
#include "game/ui/shop/draw/DropDialogs.h"
#include "game/world/XWindows.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeShopActivityInlayLuckeyRightCtrl)

bool XNodeShopActivityInlayLuckeyRightCtrl::init(XCAsObject* data) {
    if (!data || !XLXUINode::init()) return false;
    XGroupManager::sharedManager()->setShopActivityInlayLuckeyRightCtrl(this);
    refreshUI(data);
    return true;
}

void XNodeShopActivityInlayLuckeyRightCtrl::refreshUI(const XCAsObject* data) {
    getLabelLeftTimes1()->setString(XLLocal::localized_f("再买%d次", data->getPropertyInt("银币抽奖次数")));
    getLabelLeftTimes2()->setString(XLLocal::localized_f("再买%d次", data->getPropertyInt("元宝抽奖次数")));
    getLabelMustDrop1()->setString(data->getPropertyStdStr("银币宝石抽奖必出显示内容"));
    getLabelMustDrop2()->setString(data->getPropertyStdStr("元宝宝石抽奖必出显示内容"));

    // The new record starts with isFree false, so an offer from earlier data does not survive the
    // refresh. It is made again below if the countdown is over.
    _forCoin = {getLabelTime1(), getButtonFree(), XNodeShopActivityCtrl::countdownIn(data, "下次免费银币抽奖剩余时间")};
    if (!_forCoin.countdown.isOver()) schedule(&XNodeShopActivityInlayLuckeyRightCtrl::updateCD1, 1);
    else _forCoin.offerFree(XLLocal::localized_f("免费%d次", data->getPropertyInt("免费抽奖次数")));
    _forGold = {getLabelTime2(), getButton3(), XNodeShopActivityCtrl::countdownIn(data, "下次免费元宝抽奖剩余时间")};
    if (!_forGold.countdown.isOver()) schedule(&XNodeShopActivityInlayLuckeyRightCtrl::updateCD2, 1);
    else _forGold.offerFree(XLLocal::localized("免费1次"));

    // Keeps the number as well as showing it, so that the question before a draw names the price
    // on the label.
    const auto showPrice = [&](Draw kind, const char* key, XLLabelTTF* label, const char* currency) {
        _prices[kind] = data->getPropertyInt(key);
        label->setString(priceText(_prices[kind]) + XLLocal::localized(currency));
    };
    showPrice(CoinOnce, "买一次需要银币", getLabelCoin1(), "银币");
    showPrice(CoinFivefold, "买多次需要银币", getLabelCoin2(), "银币");
    showPrice(GoldOnce, "买一次需要元宝", getLabelGold1(), "元宝");
    showPrice(GoldFivefold, "买多次需要元宝", getLabelGold2(), "元宝");
}

void XNodeShopActivityInlayLuckeyRightCtrl::SingleDraw::offerFree(const std::string& text) {
    // The click handlers read this flag to skip the question, so it has to change together with
    // the texts.
    isFree = true;
    label->setString(text);
    button->setString(XLLocal::localized("免费"));
}

void XNodeShopActivityInlayLuckeyRightCtrl::SingleDraw::charge() {
    // Without an offer nothing is touched, or the label of a running countdown would be wiped.
    if (!std::exchange(isFree, false)) return;
    label->setString("");
    button->setString(XLLocal::localized("买一次"));
}

bool XNodeShopActivityInlayLuckeyRightCtrl::SingleDraw::tick() {
    const bool isRunning = countdown.tick();
    if (isRunning) label->setString(countdown.getText("%02d:%02d:%02d 免费"));
    else offerFree(XLLocal::localized("免费"));
    return isRunning;
}

void XNodeShopActivityInlayLuckeyRightCtrl::updateCD1(float) {
    // The end of the silver wait changes this panel alone, through the offer that tick makes. The
    // gold one below also has the tab refreshed.
    if (!_forCoin.tick()) unschedule(&XNodeShopActivityInlayLuckeyRightCtrl::updateCD1);
}

void XNodeShopActivityInlayLuckeyRightCtrl::updateCD2(float) {
    if (_forGold.tick()) return;
    unschedule(&XNodeShopActivityInlayLuckeyRightCtrl::updateCD2);
    refreshActivities();
}

void XNodeShopActivityInlayLuckeyRightCtrl::buttonCoinOneClicked(Ref*) {
    // No price is due, so no question is asked. The fivefold draws have no such way round it.
    if (_forCoin.isFree) return sendDraw(CoinOnce);
    ask(CoinOnce, XLLocal::localized_f("是否花费%s银币买一次宝石？", priceText(_prices[CoinOnce]).c_str()));
}

void XNodeShopActivityInlayLuckeyRightCtrl::buttonCoinMoreClicked(Ref*) {
    ask(CoinFivefold, XLLocal::localized_f("是否花费%s银币买五次宝石？", priceText(_prices[CoinFivefold]).c_str()));
}

void XNodeShopActivityInlayLuckeyRightCtrl::buttonGoldOneClicked(Ref*) {
    if (_forGold.isFree) return sendDraw(GoldOnce);
    ask(GoldOnce, XLLocal::localized_f("是否花费%d元宝买一次宝石？", _prices[GoldOnce]));
}

void XNodeShopActivityInlayLuckeyRightCtrl::buttonGoldMoreClicked(Ref*) {
    ask(GoldFivefold, XLLocal::localized_f("是否花费%d元宝买五次宝石？", _prices[GoldFivefold]));
}

void XNodeShopActivityInlayLuckeyRightCtrl::ask(Draw kind, const std::string& question) {
    // Confirm is told just yes or no, so the kind has to wait here.
    _asked = kind;
    XLPostConfirm(question, {this, &XNodeShopActivityInlayLuckeyRightCtrl::Confirm}, -1);
}

void XNodeShopActivityInlayLuckeyRightCtrl::Confirm(bool yes) {
    if (yes) sendDraw(_asked);
}

void XNodeShopActivityInlayLuckeyRightCtrl::sendDraw(Draw kind) {
    auto* action = XActionDefault::create<XCRShopInlayLuckey>();
    // The enum's number goes to the server, 0 for CoinOnce up to 3 for GoldFivefold, so the order
    // of Draw is part of the request.
    action->request()->setType(kind);
    action->sendForOutcome(this, [this, action, kind] {
        // A refused draw leaves the free offer as it was.
        if (action->isRefused()) return;
        // The server may have given the free one, also when no answer tells of it.
        if (kind == CoinOnce) _forCoin.charge();
        if (kind == GoldOnce) _forGold.charge();
        if (!action->isSuccessed()) return expireActivities();
        // The refresh may replace this panel, so the lines after it use the action and none of the
        // panel's members.
        refreshActivities();
        // The dialog's init fails without an answer, hence the test.
        if (auto* dialog = XUIShopActivityInlayDropCtrl::create(action->getData())) dialog->showByDefaultAnim();
        XSoundEngine::playEffect("yx_jiangli.mp3");
    });
}
