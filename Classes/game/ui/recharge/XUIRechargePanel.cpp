/*
 * Lists the products of one charge info key and starts the payment for the one tapped.
 * viewDidLoad() makes the table, startRequest() fills it from "charge.json", and a tap goes
 * through an identity check before it reaches the payment.
 */
#include "game/ui/recharge/XUIRechargePanel.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/recharge/XPurchaseProduct.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XClientFileAction.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIRechargePanel)

bool XUIRechargePanel::init(const std::string& chargeInfoKey) {
    // The virtual init() runs first, so the key given here replaces one that a subclass sets in
    // its own init().
    if (!init()) return false;
    setChargeInfoKey(chargeInfoKey);
    return true;
}

void XUIRechargePanel::viewDidLoad() {
    _tableView = XLTableView::createIn(getListContainer(), this, XLLocal::localized("暂无信息"));
    _tableView->setPadding(0);
    // Only a tap of the player may start a payment, and every tap does.
    _tableView->setDefaultSelected(false);
    _tableView->reselectOnClick = true;
    XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &XUIRechargePanel::refreshUI, {"chargeGoldSum"});
}

void XUIRechargePanel::cleanup() {
    XUIPanelContoller::cleanup();
    // The notification centre was given this panel as the target, so it must be taken out before
    // the panel goes away.
    XUserProfileNotifCenter::sharedCenter()->removeObserver(this);
}

void XUIRechargePanel::startRequest() {
    auto* action = XClientFileAction::create("charge.json");
    action->startWaiting(_tableView);
    action->setOnlyOnStage(this);
    action->sendForOutcome(this, [this, action] {
        // Runs after a failure too, in which case the leading entries are left out.
        Array* items = action->isSuccessed() ? createLeadingEntries() : Array::create();
        items->addObjectsFromArray(XPurchaseProduct::listOf(action->getFileAsObject(), _chargeInfoKey));
        refillInPlace(_tableView.get(), items);
    });
}

// Refills the table with the items it already has, so the cells are set up again without a
// request.
void XUIRechargePanel::redrawProducts() { refillInPlace(_tableView.get(), _tableView->getItems()); }

void XUIRechargePanel::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    auto* product = as<XPurchaseProduct>(cell->getItem());
    // Leading entries are not products, and a tap on them ends here unless a subclass has handled
    // it.
    if (!product) return;
    const bool isCertificationOpen = XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->getIsOpenCertificate();
    // All three must hold to send the player to the certification window: the check is switched
    // on, the player counts as Chinese and has no certificate yet. In every other case the payment
    // starts.
    if (isCertificationOpen && getProfile()->getIsChinese() && !getProfile()->getIsCertificate())
        XWindows::open("XUICertificationLoginCtrl");
    else XGamePayUtil::sharedUtil()->startPay(product);
}

void XUIRechargePanel::buttonCumulativeRechargeClicked(Ref*) {
    hideByDefaultAnim();
    XWindows::open("XUICumulativeRechargeController");
}
