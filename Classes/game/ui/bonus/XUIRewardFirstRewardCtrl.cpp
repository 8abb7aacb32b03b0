/*
 * Offers the day's recharge rewards stage by stage. refreshUI looks for the first stage not yet
 * taken, shows its rewards and progress, and enables the button by a flag in the profile; it runs
 * on opening, on profile changes and after a claim. Once the last stage is taken it closes the
 * panel instead. The definition is split by ';' into stages, by '_' into amount and rewards, by
 * '@' into single rewards and by ',' into kind and amount.
 */
#include "game/ui/bonus/XUIRewardFirstRewardCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/prize/XCGPrizeDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/RechargeRequests.h"
#include "game/ui/common/control/StatusMenu.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/world/XLRefrence.h"

XL_REGISTER(XUIRewardFirstRewardCtrl)

static constexpr int slotCount = 4, firstSlotTag = 1, firstTextTag = 1001, pictureTag = 1111;
static constexpr int progressTag = 1100, promiseTag = 1101;

namespace {

// Each row serves both directions: kind matches the rewards in the definition, while answerKey and
// gain serve the server's answer after a claim.
constexpr struct Resource {
    const char *kind, *answerKey, *gain;
} resources[] = {{"gold", "元宝数", "获得%d元宝"},
                 {"coin", "银币数", "获得%d银币"},
                 {"crop", "粮草数", "获得%d粮草"},
                 {"token", "军令数", "获得%d军令"},
                 {"exploits", "战功数", "获得%d战功"}};

struct RewardLook {
    XLGraph* picture = nullptr;
    std::string text;
};

// Of "coin,50000" or "InlayItem,随机宝石".
RewardLook lookOf(std::string_view reward) {
    constexpr int gemPicture = 924;
    for (const Resource& resource : resources) {
        if (reward.starts_with(resource.kind))
            return {createResourcePicture(resource.kind), priceText(intAt(reward, ',', 1)) + resourceWord(resource.kind)};
    }
    if (reward.starts_with("InlayItem")) return {commonPicture(gemPicture), XLLocal::localized(textAt(reward, ',', 1))};
    // An unknown or missing reward gives no picture and no text, which leaves its slot empty.
    return {};
}

}  // namespace

void XUIRewardFirstRewardCtrl::viewDidLoad() { refreshUI(); }

void XUIRewardFirstRewardCtrl::refreshUI() {
    showRewards("");
    // Stays off on the early return below and until a stage proves to be takeable.
    getTakeBtn()->setEnabled(false);
    const XCUserProfile* player = getProfile();
    const auto stages =
        XLStringUtil::split(XGlobalDefinition::sharedInstance()->getPrizeDefinition()->getNewEveryDayFirstRechargeReward(), ';');
    if (!player || stages.empty()) return;

    // With flags of 1, 1, 0 the loop stops at stage 2, the third one. The bound is tested first,
    // so no flag beyond the list of stages is looked up.
    int stage = 0;
    while (stage < std::ssize(stages) && intAt(player->getHasRewardToday(), stage)) ++stage;
    if (stage == std::ssize(stages)) return finishTheDay();

    showRewards(textAt(stages[stage], '_', 1));
    showProgress(intAt(stages[stage], '_', 0), player->getChargeToday());
    // The profile's flag decides, not the amounts that showProgress compares.
    const bool canTake = intAt(player->getCanRewardToday(), stage);
    getTakeBtn()->setEnabled(canTake);
    getTakeBtn()->setString(XLLocal::localized(canTake ? "领取奖励" : "金额不足"));
}

void XUIRewardFirstRewardCtrl::showRewards(const std::string& rewards) {
    for (int i = 0; i < slotCount; ++i) {
        const RewardLook look = lookOf(textAt(rewards, '@', i));
        getXuiNode()->tsetString(firstTextTag + i, look.text);
        XLNode* slot = getXuiNode()->tgetXLNode(firstSlotTag + i);
        // Comes before the check for a picture, so that a slot which no longer has a reward loses
        // its old one.
        slot->removeChildByTag(pictureTag);
        if (!look.picture) continue;
        look.picture->setPosition(slot->getPointCenter());
        slot->addChild(look.picture, -1, pictureTag);
    }
}

// If 100 are needed, 0 asks for 100, 30 reports 30 and asks for 70 more, and 100 or more counts as
// reached.
void XUIRewardFirstRewardCtrl::showProgress(int needed, int recharged) {
    const bool isReached = recharged != 0 && recharged >= needed;
    getXuiNode()->tsetString(progressTag, isReached        ? XLLocal::localized_f("今日您已充值%d玄币", recharged)
                                          : recharged == 0 ? XLLocal::localized_f("今日您只要充值%d玄币", needed)
                                                           : XLLocal::localized_f("今日您已充值%d玄币，额外再充值%d玄币",
                                                                                  recharged, needed - recharged));
    getXuiNode()->tsetString(promiseTag, XLLocal::localized(isReached ? "可领取以下超值奖励！" : "即可领取以下超值奖励！"));
}

// The button that leads here has nothing left to offer.
void XUIRewardFirstRewardCtrl::finishTheDay() {
    hideByDefaultAnim();
    // The menu may not be open, and then there is no button to tell.
    if (const StatusMenu* menu = StatusMenu::getOpen())
        XLReflection::invokeHandler(menu->getMenuRightTop(), "firstChargeObserverNotif", nullptr);
}

void XUIRewardFirstRewardCtrl::btnTakeRewardClick(Ref*) {
    auto* action = XActionDefault::create<XCRFirstChargePrize>();
    action->setOnlyOnStage(this);
    action->send(this, &XUIRewardFirstRewardCtrl::handleTakeS);
}

static std::string gainsOf(const XCAsObject& answer) {
    std::string text;
    for (const Resource& resource : resources) {
        const int amount = answer.getPropertyInt(resource.answerKey);
        // Each gain brings its own leading line break, so the list can be appended to the title,
        // and an amount of 0 leaves no line.
        if (amount > 0) text += "\n" + XLLocal::localized_f(resource.gain, amount);
    }
    const std::string gem = answer.getPropertyStdStr("随机辅助宝石名字");
    return gem.empty() ? text : text + "\n" + XLLocal::localized_f("获得%s", gem.c_str());
}

void XUIRewardFirstRewardCtrl::handleTakeS(XActionDefault* action) {
    XWq3PopUpLabel::showReward(XLLocal::localized("恭喜您领取首充奖励成功!") + gainsOf(*action->getData()));
    refreshUI();
}

void XUIRewardFirstRewardCtrl::btnRechargeClick(Ref*) {
    hideByDefaultAnim();
    XGamePayUtil::sharedUtil()->showPayPanel();
}
