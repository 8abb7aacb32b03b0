/*
 * Shows a recharge bonus that is counted in tiers and lets the player take it as one of three
 * kinds of reward. One request type serves both to ask for the state and to claim, and handle
 * takes both answers: it sets the amounts, the tiers, the buttons and the countdown. When the
 * countdown ends or the profile's amount differs from the one known here, the state is asked for
 * again. The options are disabled while that answer is awaited.
 */
#include "game/ui/bonus/XUIRechargeOnceCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/prize/XCGPrizeDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/RechargeRequests.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/pay/RechargeMall.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIRechargeOnceCtrl)

enum { Exploits, Silver, Grain, kindCount };
// In the order of the enum, as _chosen is the index. The amounts put in are already divided by ten
// thousand.
static constexpr const char* rewardFormats[kindCount] = {"%d万战功", "%d万银币", "%d万粮草"};
// The pictures for the next tier have the tags 3, 4 and 5, right after the option buttons with 0,
// 1 and 2.
static constexpr int firstNextTierTag = 3;

static const XCGPrizeDefinition* prizes() { return XGlobalDefinition::sharedInstance()->getPrizeDefinition(); }
// An entry of 500000 and 3 tiers give 1500000, which myriadsOf turns into 150. The product is a
// long long, so a large reward does not overflow an int before the division.
static long long rewardOf(int kind, long long tiers) { return intAt(prizes()->getRechargeOnceReward(), '@', kind) * tiers; }
static int myriadsOf(int kind, long long tiers) { return static_cast<int>(rewardOf(kind, tiers) / myriad); }

static int countedInProfile() {
    const XCUserProfile* player = XUILogicManager::getUserFast();
    return player ? player->getRechargeOnceMoney() : 0;
}

void XUIRechargeOnceCtrl::viewDidLoad() {
    _recharged = countedInProfile();
    XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &XUIRechargeOnceCtrl::refresh, {"rechargeOnceMoney"});
    choose(noKind);
    refreshs();
}

void XUIRechargeOnceCtrl::btnClosedClicked(Ref*) {
    if (RechargeMall* mall = RechargeMall::getOpen()) mall->refreshAll();
    hideByDefaultAnim();
}

// ---------------------------------------------------------------- how far he is

void XUIRechargeOnceCtrl::refresh() {
    // handle stores the server's amount in _recharged, so a notice that brings the same amount
    // causes no new request.
    if (_recharged == countedInProfile()) return;
    _recharged = 0;
    // The old countdown would otherwise go on writing its time and could send a request of its
    // own.
    unschedule(&XUIRechargeOnceCtrl::updateCD);
    choose(noKind);
    for (XLLabelTTF* label : {getLabelMoney(), getLabelNowExploit(), getLabelNowCoin(), getLabelNowCrop(), getLabelLeftMoney(),
                              getLabelNextExploit(), getLabelNextCoin(), getLabelNextCrop()})
        label->setString("");
    refreshs();
}

void XUIRechargeOnceCtrl::refreshs() {
    enableOptions(false);
    auto* action = XActionDefault::create<XCRChargeOnce>();
    // noKind asks for the state without claiming anything.
    action->request()->setType(noKind);
    action->setOnlyOnStage(this);
    action->send(this, &XUIRechargeOnceCtrl::handle);
}

void XUIRechargeOnceCtrl::handle(XActionDefault* action) {
    const XCAsObject* answer = action->getData();
    _recharged = answer->getPropertyInt("一次性充值已经充值金额");
    _tiers = answer->getPropertyInt("一次性充值可以领取的奖励档次");
    getLabelNeedTime()->setString(
        XLLocal::localized_f("充值任意金额则进入%d小时倒计时，在倒计时内累计", prizes()->getRechargeOnceTime()));
    getLabelMoney()->setNumber(_recharged);
    getLabelLeftMoney()->setNumber(answer->getPropertyInt("一次性充值下一档次还差金额"));
    showAmounts();

    const bool canClaim = answer->getPropertyBool("一次性充值是否可以领取奖励了");
    enableOptions(canClaim);
    // A bonus that can be claimed starts with exploits chosen, so the claim button works at once.
    choose(canClaim ? Exploits : noKind);

    _period = XTickedCountdown(answer->getPropertyInt("一次性充值剩余时间"));
    getLabelTime()->setString(_period.getText("%02d:%02d"));
    // An answer may bring a running period or none, so the timer is started or stopped each time.
    if (_period.isOver()) unschedule(&XUIRechargeOnceCtrl::updateCD);
    else schedule(&XUIRechargeOnceCtrl::updateCD, 1);
}

void XUIRechargeOnceCtrl::updateCD(float) {
    if (_period.tick()) return getLabelTime()->setString(_period.getText("%02d:%02d"));
    // The time has run out, and what can be claimed now has to come from the server.
    unschedule(&XUIRechargeOnceCtrl::updateCD);
    refreshs();
}

// Along the bottom of a picture, in place of the amount that it had.
static void showAmountOn(Node* picture, long long amount) {
    constexpr int stripTag = 111;
    // 1230000 is shown as 123万, while 250000000 is past this limit and is shown as 2.50亿.
    constexpr double hundredMillion = 1e8;
    const auto exact = static_cast<double>(amount);
    const Size size{picture->getContentSize().width, 16};
    XLLabelTTF* label =
        XLLabelTTF::create(exact < hundredMillion ? XLLocal::localized_f("%d万", static_cast<int>(amount / myriad))
                                                  : XLLocal::localized_f("%.2f亿", exact / hundredMillion),
                           14.0f);
    label->setAnchorPoint(XL_HCENTER_BOTTOM);
    label->setPosition(size.width / 2, 0);
    XLLayerColor* strip = XLLayerColor::create(static_cast<int>(0x99000000), size);
    strip->addChild(label);
    // The tag lets each refresh find the strip of the last one; without this the strips would pile
    // up.
    picture->removeChildByTag(stripTag);
    picture->addChild(strip, 1, stripTag);
}

void XUIRechargeOnceCtrl::showAmounts() {
    XLLabelTTF* const reached[] = {getLabelNowExploit(), getLabelNowCoin(), getLabelNowCrop()};
    XLLabelTTF* const next[] = {getLabelNextExploit(), getLabelNextCoin(), getLabelNextCrop()};
    for (int kind = 0; kind < kindCount; ++kind) {
        reached[kind]->setNumber(myriadsOf(kind, _tiers));
        // The next tier's amount is the whole reward for one tier more, not the difference to it.
        next[kind]->setNumber(myriadsOf(kind, _tiers + 1LL));
        showAmountOn(option(kind), rewardOf(kind, _tiers));
        showAmountOn(getXuiNode()->getChildByTag(firstNextTierTag + kind), rewardOf(kind, _tiers + 1LL));
    }
}

void XUIRechargeOnceCtrl::buttonHelpClicked(Ref* sender) {
    std::string text = XLLocal::localized("                             规则") + "\n";
    text += XLLocal::localized("1、当玩家领取奖励后，本界面的“已充值玄币”数量会相应减少，这不代表玩家本身的玄币数量被扣除了，"
                               "而是指可用于领取额外奖励的玄币转化为了普通玄币。") +
            "\n";
    text += XLLocal::localized_f("2、每%d玄币可以领取%d万战功或%d万银币或%d万粮草。", prizes()->getRechargeOnceFirstMoney(),
                                 myriadsOf(Exploits, 1), myriadsOf(Silver, 1), myriadsOf(Grain, 1)) +
            "\n";
    text += XLLocal::localized("例：") + "\n";
    // For i = 2 the line reads 2万－3万 and names twice the reward of one tier.
    for (int i = 1; i <= 3; ++i) {
        text += XLLocal::localized_f("%d万－%d万(不包含%d万)的福利奖励:%d万战功或%d万银币或%d万粮草 ", i, i + 1, i + 1,
                                     myriadsOf(Exploits, 1) * i, myriadsOf(Silver, 1) * i, myriadsOf(Grain, 1) * i) +
                "\n";
    }
    XWq3TipNode::showm(sender, text + XLLocal::localized("以此类推"), {320, 340}, 50, -50);
}

// ---------------------------------------------------------------- the claim

XLMenuItem* XUIRechargeOnceCtrl::option(int kind) const { return getXuiNode()->tgetXLMenuItem(kind, true); }

void XUIRechargeOnceCtrl::enableOptions(bool enabled) {
    for (int kind = 0; kind < kindCount; ++kind) option(kind)->setEnabled(enabled);
}

void XUIRechargeOnceCtrl::btnSelectClicked(Ref* sender) { choose(XUILogicManager::getTagFromObj(sender)); }

void XUIRechargeOnceCtrl::choose(int kind) {
    static constexpr int framePicture = 103, frameTag = 1000;
    // Needs the old _chosen, so it comes before the assignment.
    if (_chosen != noKind) option(_chosen)->removeChildByTag(frameTag);
    _chosen = kind;
    getButtonGet()->setEnabled(kind != noKind);
    XLGraph* frame = kind == noKind ? nullptr : commonPicture(framePicture);
    // Either no frame is wanted or its picture could not be had; the choice itself stands in both
    // cases.
    if (!frame) return;
    frame->setPosition(XLNodeUtil::getPointCenter(option(kind)));
    option(kind)->addChild(frame, 100, frameTag);
}

// Needs a chosen kind, since _chosen indexes rewardFormats, and the tiers from before the claim.
std::string XUIRechargeOnceCtrl::congratulation() const {
    const std::string reward = XLLocal::localized_f(rewardFormats[_chosen], myriadsOf(_chosen, _tiers));
    if (_period.isOver()) {
        return XLLocal::localized_f("恭喜您获得%s奖励。由于%d小时期限已到，所以可用于领取额外福利的所有玄币都转化为普通玄币。",
                                    reward.c_str(), prizes()->getRechargeOnceTime());
    }
    // With 10000 for a tier and 3 tiers the text names 30000.
    return XLLocal::localized_f("恭喜您获得%s奖励，同时可用于领取额外福利的%d玄币转化为了普通玄币。", reward.c_str(),
                                static_cast<int>(1LL * prizes()->getRechargeOnceFirstMoney() * _tiers));
}

void XUIRechargeOnceCtrl::buttonGetClicked(Ref*) {
    if (_chosen == noKind) return;
    auto* action = XActionDefault::create<XCRChargeOnce>();
    action->request()->setType(_chosen);
    action->setOnlyOnStage(this);
    // The answer tells only what is left afterwards.
    action->send(this, [this, action, text = congratulation()] {
        // Overwrites _chosen, _tiers and _period, from which the text is made; that is why the
        // text is captured when the request is sent.
        handle(action);
        XLPostMessage(text, true);
    });
}
