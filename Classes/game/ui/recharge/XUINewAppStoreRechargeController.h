#pragma once

#include "game/ui/common/group/GroupPeriod.h"
#include "game/ui/recharge/XUIRechargeMallPanel.h"

// The mall of the first kind of group purchase, whose groups simply run until their end.
class XUINewAppStoreRechargeController : public XUIRechargeMallPanel {
    XL_PANEL(XUINewAppStoreRechargeController, XUIRechargeMallPanel, "recharge_mall_ios")

    using XUIRechargeMallPanel::init;
    bool init() override;
    void viewDidLoad() override;
    void refreshUI() override;
    void refresh() override;

    XL_HANDLER(showHelpClicked)
    XL_HANDLER(buttonMyGroupClicked)
    XL_HANDLER(buttonFirstGroupClicked)
    // These serve only the newest mall.
    XL_NODE(XLMenuItem, ButtonHelp)
    XL_NODE(XLMenuItem, ButtonShortVip)

private:
    void handle(const XCAsObject& summary) override;
    void updateCD(float);

    // Until the group ends, or until its reward can no longer be claimed.
    XTickedCountdown _leftTime;
    bool _showClaimCountdown = false;
};
