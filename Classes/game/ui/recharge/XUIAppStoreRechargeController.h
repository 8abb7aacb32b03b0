#pragma once

#include "game/ui/recharge/XUIRechargePanel.h"

class XNodeAppStoreRechargeUnit;

// The plain list of products, for a server without group purchase.
class XUIAppStoreRechargeController : public XUIRechargePanel {
    XL_PANEL(XUIAppStoreRechargeController, XUIRechargePanel, "recharge_ios")

    using XUIRechargePanel::init;
    bool init() override;
    void viewDidLoad() override;
    void refreshUI() override;

    XL_OPTIONAL_NODE(XLGraph, GraphHasFirst)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

protected:
    virtual XNodeAppStoreRechargeUnit* createTableViewUnit();
};

// The same for a channel in whose own screen the player names the sum.
class XUIAndroidRechargeController : public XUIAppStoreRechargeController {
    XL_PANEL(XUIAndroidRechargeController, XUIAppStoreRechargeController, "recharge_android")

    using XUIAppStoreRechargeController::init;
    bool init() override;

    XL_HANDLER(buttonRechargeClicked)

protected:
    XNodeAppStoreRechargeUnit* createTableViewUnit() override;
};
