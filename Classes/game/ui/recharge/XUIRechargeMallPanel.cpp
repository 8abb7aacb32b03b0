/*
 * Supplies the malls' common steps: building product cells, showing the total and the offer's
 * marks, and fetching the group summary. A change of the player's group data leads to refresh(),
 * which clears the old summary and sends a request whose answer goes to the virtual handle().
 * Subclasses extend both methods to add their own countdowns.
 */
#include "game/ui/recharge/XUIRechargeMallPanel.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/GroupPurchaseRequests.h"
#include "game/ui/recharge/ProductUnits.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIRechargeMallPanel)

void XUIRechargeMallPanel::viewDidLoad() {
    XUIRechargePanel::viewDidLoad();
    // Both values are watched as one pair, so a change of either calls for a refresh. As refresh()
    // is virtual, the subclass's version runs.
    const auto groupAndMoney = [this] { return std::pair(getProfile()->getGroupId(), getProfile()->getGroupMoney()); };
    XUserProfileNotifCenter::sharedCenter()->addValueObserver(this, groupAndMoney, &XUIRechargeMallPanel::refresh);
}

void XUIRechargeMallPanel::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    auto* unit = XNodeNewAppStoreRechargeUnit::create();
    unit->refreshWithProduct(cell->getItem(), static_cast<int>(cell->getIndex().index), getBadgeKind());
    cell->setContent(unit);
}

void XUIRechargeMallPanel::showTotal() {
    getLabelCumulativeRecharge()->setString(
        XLLocal::localized_f("您已累计充值(含团购):%d玄币", getProfile()->getChargeGoldSum()));
}

void XUIRechargeMallPanel::showOfferMarks(bool isXuanbiDoubled, bool isGoldGiven) {
    getLabelNewRecharge1()->setVisible(isGoldGiven);
    getBtnNewRecharge1()->setVisible(isGoldGiven);
    getLabelNewRecharge2()->setVisible(isXuanbiDoubled);
    getBtnNewRecharge2()->setVisible(isXuanbiDoubled);
}

// Collects pointers to the labels anew for each call. The tier labels 2 to 5 land at indexes 0 to
// 3, and the named members must keep the order in which GroupSummary declares them.
GroupSummary XUIRechargeMallPanel::getSummaryLines() const {
    return {.labelGroupBuyRecharge = getLabelGroupBuyRecharge(),
            .labelCreate = getLabelCreate(),
            .labelNull = getLabelNull(),
            .labelGroupNum = getLabelGroupNum(),
            .labelMyGroup1 = getLabelMyGroup1(),
            .myGroupTier = {getLabelMyGroup2(), getLabelMyGroup3(), getLabelMyGroup4(), getLabelMyGroup5()}};
}

void XUIRechargeMallPanel::refresh() {
    // Hidden before the request goes out, so that the old group's lines do not stand there while
    // the answer is on its way.
    getSummaryLines().hide();
    auto* action = XActionDefault::create<XCRGroupTool>();
    action->request()->setType(0);
    action->setPostWaitingMessage(false);  // the list shows that it waits for the products
    action->setOnlyOnStage(this);
    action->send(this, [this, action] { handle(*action->getData()); });
}

bool XUIRechargeMallPanel::isInGroup() const { return !getProfile()->getGroupId().empty(); }

void XUIRechargeMallPanel::buttonShopClicked(Ref*) {
    XWindows::open("XUIShopMallController");
    hideByDefaultAnim();
}

void XUIRechargeMallPanel::buttonVipClicked(Ref*) {
    // While the feature is closed the player gets a message and this window stays open.
    if (!XGlobalDefinition::sharedInstance()->getShortVipDefinition()->getVipIsOpen())
        return XLPostMessage(XLLocal::localized("会员功能暂未开启，敬请期待！"));
    XWindows::open("XUIVipBackgroundController");
    hideByDefaultAnim();
}
