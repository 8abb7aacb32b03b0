/*
 * Runs the mall with two fixed entries ahead of the products, a timed offer for new players and a
 * group summary kept by a separate node. refreshAll() asks for both the group and the products,
 * while refresh() asks for the group alone; both bring the offer up to date. The offer has its own
 * one-second timer, and its badge kind reaches the list cells through getBadgeKind(). Group
 * answers and the group's countdowns are passed on to the summary node.
 */
#include "game/ui/recharge/XUINewNewAppStoreRechargeController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/NewPlayerOffer.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/RechargeRequests.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/recharge/ProductUnits.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUINewNewAppStoreRechargeController)
XL_WINDOW(XUINewNewAppStoreRechargeController, std::string)

using Unit = XNodeNewAppStoreRechargeUnit;

bool XUINewNewAppStoreRechargeController::init() {
    if (!XUIRechargeMallPanel::init()) return false;
    XGroupManager::sharedManager()->setNewNewAppStoreRechargeController(this);
    return true;
}

void XUINewNewAppStoreRechargeController::viewDidLoad() {
    XUIRechargeMallPanel::viewDidLoad();
    getTableView()->setPadding(15);
    getLabelDescript()->setString(XGlobalDefinition::sharedInstance()->getPublicDefinition()->getRechargeAddDescript());
    // Must be made before refreshAll(), because refresh() calls the summary at once and handle()
    // passes the answer to it.
    _summary = XNodeGroupSummary::createIn(this, {.lines = getSummaryLines(),
                                                  .labelMyGroup6 = getLabelMyGroup6(),
                                                  .labelLeftTime = getLabelLeftTime(),
                                                  .labelNextStart = getLabelNextStart(),
                                                  .labelNextStartTime = getLabelNextStartTime(),
                                                  .labelGroupD = getLabelGroupD(),
                                                  .labelGroupTime = getLabelGroupTime(),
                                                  .buttonMyGroup = getButtonMyGroup(),
                                                  .redIcon = getRedIcon()});
    refreshAll();

    // The lambda is the watched value: when it changes, the products are fetched again along with
    // the group, which refresh() alone would not do.
    const auto rechargedOnce = [this] { return getProfile()->getRechargeOnceMoney(); };
    XUserProfileNotifCenter::sharedCenter()->addValueObserver(this, rechargedOnce,
                                                              &XUINewNewAppStoreRechargeController::refreshAll);
}

void XUINewNewAppStoreRechargeController::refreshUI() {
    refNewRoleChargeVisible();
    // Once the first top-up is complete, the cells are rebuilt from the items already in the list,
    // with no new request.
    if (getProfile()->getIsCompleteFirstCharge()) redrawProducts();
}

void XUINewNewAppStoreRechargeController::refresh() {
    _summary->hide();
    refNewRoleChargeVisible();
    XUIRechargeMallPanel::refresh();
}

void XUINewNewAppStoreRechargeController::refreshAll() {
    refresh();
    startRequest();
}

// ---------------------------------------------------------------- the offer for new players

void XUINewNewAppStoreRechargeController::refNewRoleChargeVisible() {
    const auto* definition = XGlobalDefinition::sharedInstance()->getUserProfileDefinition();
    // The rest of the offer is divided by 1000 to get the seconds that the countdown takes.
    _newRoleLeft = XCountdown(static_cast<double>(restOfNewPlayerOffer() / 1000));
    // The two kinds are bits, so with both switches on the cells get both badges from one number.
    _newRoleBadgeKind = (definition->getInitNewUserDoubleXuanbiOpen() ? Unit::DoubleXuanbi : Unit::NoBadge) |
                        (definition->getInitNewUserDoubleGoladOpen() ? Unit::GoldGift : Unit::NoBadge);
    // Has to come before showOffer(), which stops this timer when no time is left. The other way
    // round, the timer would keep running for an offer that is over.
    schedule(&XUINewNewAppStoreRechargeController::refNewRoleChargeVisibleUpdateCD, 1);
    showTotal();
    showOffer();
}

void XUINewNewAppStoreRechargeController::refNewRoleChargeVisibleUpdateCD(float) {
    showOffer();
    // On the tick that ends the offer, showOffer() has just cleared the kind, so the cells must be
    // built again to lose their badges.
    if (_newRoleBadgeKind == Unit::NoBadge) redrawProducts();
}

// Draws the offer from _newRoleLeft and _newRoleBadgeKind, so both must be set before the call. At
// 0 seconds it also ends the offer by clearing the kind and stopping the timer, and the cumulative
// total takes the place of the offer's label.
void XUINewNewAppStoreRechargeController::showOffer() {
    constexpr int day = 86400;
    const int seconds = _newRoleLeft.getSeconds();
    if (seconds == 0) {
        _newRoleBadgeKind = Unit::NoBadge;
        unschedule(&XUINewNewAppStoreRechargeController::refNewRoleChargeVisibleUpdateCD);
    }
    const bool isDoubled = _newRoleBadgeKind & Unit::DoubleXuanbi, isGoldGiven = _newRoleBadgeKind & Unit::GoldGift;
    showOfferMarks(isDoubled, isGoldGiven);
    getLabelCumulativeRecharge()->setVisible(seconds == 0);
    getLabelNewRecharge()->setVisible(seconds > 0);

    std::string text = XLLocal::localized("充值");
    if (isDoubled) text += XLLocal::localized("双倍");
    if (isGoldGiven) text += XLLocal::localized("送元宝");
    text += XLLocal::localized("有效期:");
    // With 90061 seconds left the day part is added, and the clock part gets 90061 % 86400 = 3661,
    // which is 01:01:01. Below 86400 the day part is left out.
    if (seconds >= day) text += localizedTime("%d天", seconds);
    getLabelNewRecharge()->setString(text + localizedTime("%02d:%02d:%02d", seconds % day));
}

// ---------------------------------------------------------------- the ways from here

Array* XUINewNewAppStoreRechargeController::createLeadingEntries() const {
    // Two empty objects hold the rows that tableViewCellClicked() tells apart by index, so the
    // products start at index 2. A change in their number must go along with Unit::vipEntry and
    // Unit::cardEntry.
    return Array::createWith(XCAsObject::create(), XCAsObject::create());
}

void XUINewNewAppStoreRechargeController::tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) {
    switch (cell->getIndex().index) {
        case Unit::vipEntry: return buttonVipClicked(cell);
        case Unit::cardEntry: return buttonShortVipClicked(cell);
        default: return XUIRechargeMallPanel::tableViewCellClicked(table, cell);
    }
}

void XUINewNewAppStoreRechargeController::buttonShortVipClicked(Ref*) {
    // Which window opens depends on the server's answer, so nothing is opened until
    // handleShortVip() has read it.
    auto* action = XActionDefault::create<XCRShortVipAdd>();
    action->setOnlyOnStage(this);
    action->send(this, &XUINewNewAppStoreRechargeController::handleShortVip);
}

void XUINewNewAppStoreRechargeController::handleShortVip(XActionDefault* action) {
    const bool hasCard = action->getData()->getPropertyBool("玩家是否是会员");
    XWindows::open(hasCard ? "XUIMyShortVipController" : "XUIShortVipController");
}

void XUINewNewAppStoreRechargeController::buttonMyGroupClicked(Ref*) {
    if (isInGroup()) {
        // The player is about to see the group, so the mark has done its work; it is hidden only
        // on this branch.
        getRedIcon()->setVisible(false);
        XWindows::open("XUINewMyGroupController");
    } else {
        XWindows::open("XUINewGroupSetCtrl", true);
    }
}

void XUINewNewAppStoreRechargeController::buttonFirstGroupClicked(Ref*) { XWindows::open("XUINewGroupSelectController"); }

void XUINewNewAppStoreRechargeController::showHelpClicked(Ref* sender) { XNodeGroupSummary::showHelp(sender); }

void XUINewNewAppStoreRechargeController::showBottomHelpClicked(Ref* sender) { XNodeGroupSummary::showBottomHelp(sender); }
