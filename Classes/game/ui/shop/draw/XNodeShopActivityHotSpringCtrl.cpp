/*
 * Draws the hot spring from the server's latest answer and keeps no state of its own beyond that.
 * Both the plain query of refreshUI and the button's requests end in handle, which sets the
 * button, the labels, the story and the countdown together. While the bath lasts, updateCD ticks
 * once a second. When it is over, the panel queries again, and that answer opens the button for
 * the reward.
 */
#include "game/ui/shop/draw/XNodeShopActivityHotSpringCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/shop/ShopRequests.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/shop/draw/DrawParts.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XNodeShopActivityHotSpringCtrl)

bool XNodeShopActivityHotSpringCtrl::init() {
    if (!XLXUINode::init()) return false;
    // Taken before showStory can move the label, so that the indent of the reminder can be undone.
    _firstLineX = getLabel1()->getPositionX();
    getButttonBuy()->setEnabled(false);  // until the price is known
    getLabelMoney()->setVisible(false);
    refreshUI();
    return true;
}

void XNodeShopActivityHotSpringCtrl::refreshUI() {
    auto* action = XActionDefault::create<XCRShopActivityHotSpring>();
    action->send(
        this, [this, action] { handle(action->getData()); }, expireActivities);
}

void XNodeShopActivityHotSpringCtrl::buttonBuyClicked(Ref*) {
    auto* action = XActionDefault::create<XCRShopActivityHotSpring>();
    if (_hasBathed) action->request()->setGetReward(true);
    else action->request()->setStart(true);
    // Remembers what was asked for, because handle overwrites _hasBathed with the state after the
    // request. Read later, a bath just begun could pass for a collected reward.
    const auto answered = [this, action, collects = _hasBathed] {
        handle(action->getData());
        if (collects) refreshActivities();
    };
    action->send(this, answered);
}

void XNodeShopActivityHotSpringCtrl::handle(const XCAsObject* answer) {
    const bool isCollected = answer->getPropertyBool("是否已经领取奖励"),
               offersReward = answer->getPropertyBool("是否显示领取奖励");
    _hasBathed = answer->getPropertyBool("玩家今天是否泡温泉了");
    _countdown = XTickedCountdown(answer->getPropertyInt("温泉旅馆剩余时间"));

    getButttonBuy()->setString(XLLocal::localized(offersReward && !isCollected ? "领取奖励" : "泡一泡"));
    // Open before the bath and again when the reward waits: with 600 seconds left it is disabled,
    // at 0 enabled, and after collecting disabled once more.
    getButttonBuy()->setEnabled(!_hasBathed || (!isCollected && _countdown.isOver()));
    getLabelMoney()->setString(XLLocal::localized_f("消耗%s银币", priceText(answer->getPropertyInt("需要消耗银币数")).c_str()));
    getLabelMoney()->setVisible(!offersReward);
    getLabelTime()->setVisible(offersReward);
    showTime();
    if (!_countdown.isOver() && isOnStage()) schedule(&XNodeShopActivityHotSpringCtrl::updateCD, 1);
    showStory(isCollected);

    // A plain query ends here, so the popup belongs to the answer that hands the reward out.
    if (!answer->getPropertyBool("现在是否在领取奖励")) return;
    std::string rewards;
    for (const std::string& line : XLStringUtil::split(answer->getPropertyStdStr("获得奖励"), '@')) rewards += line + "\n";
    XWq3PopUpLabel::showReward(rewards);
}

void XNodeShopActivityHotSpringCtrl::showStory(bool isCollected) {
    constexpr float reminderIndent = 65;
    // Collected is tested first, or the finished countdown would bring the reminder back after the
    // reward was taken.
    if (isCollected || !_hasBathed) {
        getLabel1()->setPositionX(_firstLineX);
        showLines({"武将平日戎马沙场，过度劳累", "民间有富商修建了一处温泉旅馆", "是武将们消除疲劳的好去处，泡",
                   "温泉时提升武将领悟效果双倍。"});
    } else if (_countdown.isOver()) {
        getLabel1()->setPositionX(getLabel1()->getPositionX() + reminderIndent);
        showLines({"请您及时领取奖励"});
    } else {
        showLines({"众将置身于温泉中，舒适惬意。", "此时进行武将领悟将有双倍的效果。"});
    }
}

void XNodeShopActivityHotSpringCtrl::showLines(const std::vector<std::string>& lines) {
    size_t index = 0;
    for (XLLabelTTF* label : {getLabel1(), getLabel2(), getLabel3(), getLabel4()}) {
        // Labels without a line are hidden, or they would keep text of an earlier state: two lines
        // leave the third and fourth invisible.
        label->setVisible(index < lines.size());
        if (index < lines.size()) label->setString(XLLocal::localized(lines[index++]));
    }
}

void XNodeShopActivityHotSpringCtrl::showTime() {
    // 3600 seconds select the format with hours, 3599 the one without.
    getLabelTime()->setString(_countdown.getText(_countdown.getSeconds() >= 3600 ? "%02d:%02d:%02d" : "%02d:%02d"));
}

void XNodeShopActivityHotSpringCtrl::updateCD(float) {
    if (_countdown.tick()) return showTime();
    // Stopped before asking, so that the query is not repeated every second until the answer
    // comes.
    unschedule(&XNodeShopActivityHotSpringCtrl::updateCD);
    refreshUI();
}

void XNodeShopActivityHotSpringCtrl::buttonHelpClicked(Ref* sender) {
    // The price and the minutes come from the shop definition, whereas the price label uses the
    // server's answer.
    const XCGShopDefinition* shop = XGlobalDefinition::sharedInstance()->getShopDefinition();
    std::string text;
    for (const std::string& line :
         {XLLocal::localized("                             规则"),
          XLLocal::localized_f("1、支付%s银币方可参与活动。", priceText(shop->getHotSpringCoin()).c_str()),
          XLLocal::localized_f("2、泡温泉时提升武将领悟效果双倍。(泡温泉时间为%d分钟)", shop->getHotSpringTime()),
          XLLocal::localized("3、泡完后还可回到活动界面领取奖励。"),
          XLLocal::localized("4、活动开放日,本活动一天最多只开放一次。")})
        text += line + "\n";
    XWq3TipNode::showm(sender, text, Size(320, 160), -330, -155);
}
