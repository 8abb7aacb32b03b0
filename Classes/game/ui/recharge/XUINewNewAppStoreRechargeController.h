/*
 * Declares the mall that puts a timed offer and a group summary around the shared product list.
 * The offer's state lives here, in a countdown and a badge kind that change together, while the
 * group's state is left to the summary node. That node is made in viewDidLoad(), so the methods
 * that pass calls on to it may run only after that.
 */
#pragma once

#include "game/ui/recharge/XNodeGroupSummary.h"
#include "game/ui/recharge/XUIRechargeMallPanel.h"

class XActionDefault;

// The newest mall: VIP and the cards before the products, the offer for new players, and groups with their periods.
class XUINewNewAppStoreRechargeController : public XUIRechargeMallPanel {
    XL_PANEL(XUINewNewAppStoreRechargeController, XUIRechargeMallPanel, "recharge_mall_ios", dimmed)

    using XUIRechargeMallPanel::init;
    bool init() override;
    void viewDidLoad() override;
    void refreshUI() override;

    void refresh() override;
    void refreshAll() override;
    void stopPeriodCountdown() override { _summary->stopPeriodCountdown(); }
    void stopValidityCountdown() override { _summary->stopValidityCountdown(); }

    XL_NODE(XLLabelTTF, LabelNewRecharge)
    XL_HANDLER(buttonShortVipClicked)

    XL_NODE(XLLabelTTF, LabelMyGroup6)
    XL_NODE(XLLabelTTF, LabelNextStartTime)
    XL_NODE(XLLabelTTF, LabelGroupD)
    XL_NODE(XLLabelTTF, LabelGroupTime)
    XL_NODE(XLMenuItem, ButtonMyGroup)
    XL_HANDLER(buttonMyGroupClicked)
    XL_HANDLER(buttonFirstGroupClicked)
    XL_HANDLER(showHelpClicked)
    XL_HANDLER(showBottomHelpClicked)

    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    Array* createLeadingEntries() const override;
    // Read for each cell as it is set up, so a new kind shows only after the list is redrawn.
    int getBadgeKind() const override { return _newRoleBadgeKind; }
    void handle(const XCAsObject& summary) override { _summary->handle(summary); }
    void handleShortVip(XActionDefault* action);

    // The offer takes the place of the total while it runs.
    void refNewRoleChargeVisible();
    void refNewRoleChargeVisibleUpdateCD(float);
    void showOffer();

    WeakPtr<XNodeGroupSummary> _summary;
    // Bits of Unit::DoubleXuanbi and Unit::GoldGift, set by refNewRoleChargeVisible() and cleared
    // by showOffer() when the time is up.
    int _newRoleBadgeKind = 0;
    XCountdown _newRoleLeft;
};
