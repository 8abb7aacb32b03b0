/*
 * Runs a mall window that joins the product list with a summary of the player's group purchase.
 * Loading sends two separate requests, one for the group and one for the products. The group's
 * answer arrives in handle(), which starts a countdown ticked by updateCD() each second; when that
 * ends, the group is requested afresh and the cycle can start again.
 */
#include "game/ui/recharge/XUINewAppStoreRechargeController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUINewAppStoreRechargeController)
XL_WINDOW(XUINewAppStoreRechargeController, std::string)

bool XUINewAppStoreRechargeController::init() {
    if (!XUIRechargeMallPanel::init()) return false;
    XGroupManager::sharedManager()->setNewAppStoreRechargeController(this);
    setAutoFadeBackground(true);
    return true;
}

void XUINewAppStoreRechargeController::viewDidLoad() {
    XUIRechargeMallPanel::viewDidLoad();
    getTableView()->setPadding(20);
    // The layout is shared with XUINewNewAppStoreRechargeController, so the nodes not wanted at
    // the start are hidden here.
    setAllVisible({getLabelNextStart(), getLabelGroupNum(), getRedIcon(), getButtonHelp(), getButtonShortVip()}, false);
    showOfferMarks(false, false);
    refresh();
    startRequest();
}

void XUINewAppStoreRechargeController::refreshUI() {
    showTotal();
    const bool hasBonus = !getProfile()->getIsCompleteFirstCharge();
    // The label still shows the state left by the previous call, so the list is redrawn when the
    // bonus has ended and not on later calls. The test must therefore come before setVisible().
    if (!hasBonus && getLabelDescript()->isVisible()) redrawProducts();
    getLabelDescript()->setVisible(hasBonus);
}

void XUINewAppStoreRechargeController::refresh() {
    refreshUI();
    XUIRechargeMallPanel::refresh();
}

void XUINewAppStoreRechargeController::handle(const XCAsObject& summary) {
    XUIRechargeMallPanel::handle(summary);
    // Read first, because it picks the key of the number below, and later the text and colour of
    // the countdown.
    _showClaimCountdown = summary.getPropertyBool("是否显示领取倒计时");
    _leftTime = XTickedCountdown(summary.getPropertyInt(_showClaimCountdown ? "领取倒计时" : "团购倒计时"));
    if (!_leftTime.isOver()) return schedule(&XUINewAppStoreRechargeController::updateCD, 1);
    unschedule(&XUINewAppStoreRechargeController::updateCD);
    getLabelLeftTime()->setString("");
    // refreshUI() and not refresh(): the latter sends the request again, and an answer with no
    // time left would lead straight back here.
    refreshUI();
}

void XUINewAppStoreRechargeController::updateCD(float) {
    // At the end the timer stops before refresh() asks for a new summary, since handle() schedules
    // it again if that brings time. An open group window is redrawn too.
    if (!_leftTime.tick()) {
        unschedule(&XUINewAppStoreRechargeController::updateCD);
        if (XLUIViewController* myGroup = XGroupManager::sharedManager()->getMyGroupController()) myGroup->refreshUI();
        return refresh();
    }
    getLabelLeftTime()->setString(
        _leftTime.getText(_showClaimCountdown ? "领取倒计时:%d天 %02d:%02d:%02d" : "结束倒计时:%d天 %02d:%02d:%02d"));
    getLabelLeftTime()->setColor(_showClaimCountdown ? groupGreen : groupRed);
}

void XUINewAppStoreRechargeController::showHelpClicked(Ref* sender) {
    const XCGShopDefinition* shop = XGlobalDefinition::sharedInstance()->getShopDefinition();
    const int money = shop->getGroupMoney();
    std::string text;
    for (const std::string& line :
         {XLLocal::localized_f("1.参加团购，每人需要充值%d玄币以上;", money),
          XLLocal::localized("2.人数越多，达到下一档人数，团购奖励将自动升级;"),
          XLLocal::localized_f("3.若参加团购后，充值玄币不足%d玄币，将不计入最终团购人数，且无法领取团购奖励;", money),
          XLLocal::localized("4.团购奖励请于“我的团购”中领取(只有领取团购奖励后，才能开始新团购哦)"),
          XLLocal::localized_f("5.每个团购活动持续时间为%d天。", shop->getGroupTime()), XLLocal::localized("团购奖励详情:")})
        text += line + "\n";
    // Each line above ends with a line break, so the rewards begin on a line of their own.
    XWq3TipNode::showm(sender, text + GroupSummary::getRewardsHelp(), {370, 315}, -140, -345);
}

void XUINewAppStoreRechargeController::buttonMyGroupClicked(Ref*) {
    if (isInGroup()) XWindows::open("XUIMyGroupController");
    else XWindows::open("XUIGroupSetCtrl", true);
}

void XUINewAppStoreRechargeController::buttonFirstGroupClicked(Ref*) { XWindows::open("XUIGroupSelectController"); }
