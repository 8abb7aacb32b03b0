/*
 * Asks the server about the running card, fills the window from the answer and counts the rest of
 * its time down. Opening and claiming send the same request, told apart by isGet, and both answers
 * arrive in handle(). From there updateCD() runs once a second until the time is up, and then
 * opens the list of cards. The window is registered on loading, so that showBoughtCard() can close
 * it after a new purchase.
 */
#include "game/ui/vip/XUIMyShortVipController.h"

#include "game/model/user/XCUserProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/RechargeRequests.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/vip/Benefits.h"
#include "game/ui/vip/XUIShortVipController.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XUIMyShortVipController)

void XUIMyShortVipController::viewDidLoad() {
    XGroupManager::sharedManager()->setMyShortVipController(this);
    ask(false);
}

void XUIMyShortVipController::buttonGetClicked(Ref*) { ask(true); }

// The request that buys a card only asks when it names none, or the one that is running. The profile may still name a card
// that has ended, or that ends while the request is on its way.
static int typeToAskBy(const XCUserProfile& player) {
    constexpr float secondsOnTheWay = 300;  // in all its attempts
    const long long end = player.getShortVipStopTime();
    // A type of 30 with 200 seconds left is asked for as 0, with 400 left as 30. An end of 0 or
    // less skips the test.
    return end > 0 && XUserProfileManager::restTimeWithMills(end) < secondsOnTheWay ? 0 : player.getShortVipType();
}

void XUIMyShortVipController::ask(bool isClaim) {
    const XCUserProfile* player = XUILogicManager::getUserFast();
    if (!player) return;
    auto* action = XActionDefault::create<XCRShortVipAdd>();
    action->request()->setType(isClaim ? player->getShortVipType() : typeToAskBy(*player));
    action->request()->setIsGet(isClaim);
    action->setOnlyOnStage(this);
    action->send(this, &XUIMyShortVipController::handle);
}

static void showGains(int gold, int tokens) {
    if (gold <= 0 && tokens <= 0) return;
    XWq3PopUpLabel::showReward(XLLocal::localized("领取奖励成功!") + "\n" + XLLocal::localized_f("获得%d元宝", gold) + "\n" +
                               XLLocal::localized_f("获得%d军令", tokens));
}

void XUIMyShortVipController::handle(XActionDefault* action) {
    const XCAsObject* answer = action->getData();
    const bool isClaimed = answer->getPropertyBool("玩家今天是否已经领取了奖励");
    // The flag says that the day's reward is taken, not that this request took it; showGains()
    // stays silent when both amounts are 0.
    if (isClaimed) showGains(answer->getPropertyInt("获取元宝数"), answer->getPropertyInt("获取军令数"));
    getButtonGet()->setEnabled(!isClaimed);
    getButtonGet()->setString(XLLocal::localized("领取每日奖励"));

    const int days = answer->getPropertyInt("会员天数");
    getLabelDays()->setString(cardTitle(days));
    copyPicture(getIcon(), createCardPicture(days));
    showCardBenefits(getContainer(), days);

    _rest = XTickedCountdown(answer->getPropertyInt("会员剩余时间"));
    schedule(&XUIMyShortVipController::updateCD, 1);
}

void XUIMyShortVipController::updateCD(float) {
    if (_rest.tick()) return getLabelTime()->setString(_rest.getText("%d天 %02d:%02d:%02d"));
    // Stopped before the list opens, or the next second would open another one.
    unschedule(&XUIMyShortVipController::updateCD);
    getLabelTime()->setString(XLLocal::localized("还有00:00"));
    if (!isHiding()) XUIShortVipController::create()->showByDefaultAnim();
}
