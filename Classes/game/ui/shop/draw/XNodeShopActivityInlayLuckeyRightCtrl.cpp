#include "game/ui/shop/draw/XNodeShopActivityInlayLuckeyRightCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/shop/ShopRequests.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/registry/XGroupManager.h"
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

    _freeForCoin = XTickedCountdown(data->getPropertyInt("下次免费银币抽奖剩余时间"));
    if (_freeForCoin.isOver()) {
        getLabelTime1()->setString(XLLocal::localized_f("免费%d次", data->getPropertyInt("免费抽奖次数")));
        getButtonFree()->setString(XLLocal::localized("免费"));
    } else {
        schedule(&XNodeShopActivityInlayLuckeyRightCtrl::updateCD1, 1);
    }
    _freeForGold = XTickedCountdown(data->getPropertyInt("下次免费元宝抽奖剩余时间"));
    if (_freeForGold.isOver()) {
        getLabelTime2()->setString(XLLocal::localized("免费1次"));
        getButton3()->setString(XLLocal::localized("免费"));
    } else {
        schedule(&XNodeShopActivityInlayLuckeyRightCtrl::updateCD2, 1);
    }

    const auto showPrice = [&](Draw kind, const char* key, XLLabelTTF* label, const char* currency) {
        _prices[kind] = data->getPropertyInt(key);
        label->setString(priceText(_prices[kind]) + XLLocal::localized(currency));
    };
    showPrice(CoinOnce, "买一次需要银币", getLabelCoin1(), "银币");
    showPrice(CoinFivefold, "买多次需要银币", getLabelCoin2(), "银币");
    showPrice(GoldOnce, "买一次需要元宝", getLabelGold1(), "元宝");
    showPrice(GoldFivefold, "买多次需要元宝", getLabelGold2(), "元宝");
}

// True when the wait has ended.
static bool tickFreeDraw(XTickedCountdown& countdown, XLLabelTTF* label, XLMenuItem* button) {
    if (countdown.tick()) {
        label->setString(countdown.getText("%02d:%02d:%02d 免费"));
        return false;
    }
    label->setString(XLLocal::localized("免费"));
    button->setString(XLLocal::localized("免费"));
    return true;
}

void XNodeShopActivityInlayLuckeyRightCtrl::updateCD1(float) {
    if (tickFreeDraw(_freeForCoin, getLabelTime1(), getButtonFree()))
        unschedule(&XNodeShopActivityInlayLuckeyRightCtrl::updateCD1);
}

void XNodeShopActivityInlayLuckeyRightCtrl::updateCD2(float) {
    if (!tickFreeDraw(_freeForGold, getLabelTime2(), getButton3())) return;
    unschedule(&XNodeShopActivityInlayLuckeyRightCtrl::updateCD2);
    refreshActivities();
}

void XNodeShopActivityInlayLuckeyRightCtrl::buttonCoinOneClicked(Ref*) {
    if (_freeForCoin.isOver()) return sendDraw(CoinOnce);
    ask(CoinOnce, XLLocal::localized_f("是否花费%d万银币买一次宝石？", _prices[CoinOnce] / myriad));
}

void XNodeShopActivityInlayLuckeyRightCtrl::buttonCoinMoreClicked(Ref*) {
    ask(CoinFivefold, XLLocal::localized_f("是否花费%d万银币买五次宝石？", _prices[CoinFivefold] / myriad));
}

void XNodeShopActivityInlayLuckeyRightCtrl::buttonGoldOneClicked(Ref*) {
    if (_freeForGold.isOver()) return sendDraw(GoldOnce);
    ask(GoldOnce, XLLocal::localized_f("是否花费%d元宝买一次宝石？", _prices[GoldOnce]));
}

void XNodeShopActivityInlayLuckeyRightCtrl::buttonGoldMoreClicked(Ref*) {
    ask(GoldFivefold, XLLocal::localized_f("是否花费%d元宝买五次宝石？", _prices[GoldFivefold]));
}

void XNodeShopActivityInlayLuckeyRightCtrl::ask(Draw kind, const std::string& question) {
    _asked = kind;
    XLPostConfirm(question, {this, &XNodeShopActivityInlayLuckeyRightCtrl::Confirm}, -1);
}

void XNodeShopActivityInlayLuckeyRightCtrl::Confirm(bool yes) {
    if (yes) sendDraw(_asked);
}

void XNodeShopActivityInlayLuckeyRightCtrl::sendDraw(Draw kind) {
    auto* action = XActionDefault::create<XCRShopInlayLuckey>();
    action->request()->setType(kind);
    action->send(this, [action] {
        refreshActivities();
        if (auto* dialog = XUIShopActivityInlayDropCtrl::create(action->getData())) dialog->showByDefaultAnim();
        XSoundEngine::playEffect("yx_jiangli.mp3");
    });
}
