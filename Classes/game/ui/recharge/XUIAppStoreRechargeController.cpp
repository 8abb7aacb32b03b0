/*
 * Fills a plain product list for two top-up windows; the second differs in its charge info key,
 * its list unit and a button that starts a payment with no product chosen. On load the labels are
 * drawn first and the products requested after, and the answer fills the table, which has its
 * cells built by tableViewSetupCell().
 */
#include "game/ui/recharge/XUIAppStoreRechargeController.h"

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/recharge/ProductUnits.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIAppStoreRechargeController)
XL_REGISTER(XUIAndroidRechargeController)
XL_WINDOW(XUIAppStoreRechargeController, std::string)
XL_WINDOW(XUIAndroidRechargeController, std::string)

bool XUIAppStoreRechargeController::init() {
    if (!XUIRechargePanel::init()) return false;
    setAutoFadeBackground(true);
    return true;
}

void XUIAppStoreRechargeController::viewDidLoad() {
    XUIRechargePanel::viewDidLoad();
    refreshUI();
    startRequest();
}

void XUIAppStoreRechargeController::refreshUI() {
    getLabelCumulativeRecharge()->setString(XLLocal::localized_f("您已累计充值%d元宝", getProfile()->getChargeGoldSum()));
    // The graph is an optional node, so a layout without it skips this step.
    if (getGraphHasFirst()) getGraphHasFirst()->setVisible(!getProfile()->getIsCompleteFirstCharge());
}

XNodeAppStoreRechargeUnit* XUIAppStoreRechargeController::createTableViewUnit() { return XNodeAppStoreRechargeUnit::create(); }

void XUIAppStoreRechargeController::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    XNodeAppStoreRechargeUnit* unit = createTableViewUnit();
    unit->refreshWithProduct(cell->getItem(), static_cast<int>(cell->getIndex().index));
    cell->setContent(unit);
}

bool XUIAndroidRechargeController::init() {
    // Set ahead of the request in viewDidLoad(), whose answer is read with this key. A key passed
    // to init(key) still wins, since it is stored after this method returns.
    setChargeInfoKey("Android");
    return XUIAppStoreRechargeController::init();
}

void XUIAndroidRechargeController::buttonRechargeClicked(Ref*) { XGamePayUtil::sharedUtil()->startPayWithoutProduct(this); }

XNodeAppStoreRechargeUnit* XUIAndroidRechargeController::createTableViewUnit() { return XNodeAndroidRechargeUnit::create(); }
