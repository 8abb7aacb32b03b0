/*
 * Lets the player pick a duration for the month card and buys it. showInPlaceOf() hides the list
 * of cards and keeps a reference to it, so that closing can show it again and a purchase can close
 * both windows. The rows come from the definition through CardOffers, and the chosen row's days
 * are sent as the type of the request.
 */
#include "game/ui/vip/XUIShortVipMonthBuyCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/recharge/XCGShortVipDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/RechargeRequests.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShortVipMonthBuyCtrl)
XL_REGISTER(XUIShortVipMonthBuyCell)

static constexpr int priceField = 1;

void XUIShortVipMonthBuyCtrl::showInPlaceOf(XLUIViewController* cards) {
    XUIShortVipMonthBuyCtrl* durations = create();
    durations->setParentController(cards);
    // Just the node is hidden; the controller stays open, which is why buttonClosedClicked() needs
    // no more than to make it visible.
    cards->getXuiNode()->setVisible(false);
    durations->showByDefaultAnim();
}

void XUIShortVipMonthBuyCtrl::viewDidLoad() {
    _durations.createListIn(getItemsContainer(), this);
    profileChanged();
}

void XUIShortVipMonthBuyCtrl::profileChanged() {
    _durations.show(XGlobalDefinition::sharedInstance()->getShortVipDefinition()->getShortVipMonth(), priceField);
}

void XUIShortVipMonthBuyCtrl::buttonClosedClicked(Ref*) {
    if (XLUIViewController* cards = getParentController()) cards->getXuiNode()->setVisible(true);
    hideByDefaultAnim();
}

void XUIShortVipMonthBuyCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    XUIShortVipMonthBuyCell* duration = XUIShortVipMonthBuyCell::create();
    if (duration) duration->loadData(asText(cell->getItem()));
    cell->setContent(duration);
}

void XUIShortVipMonthBuyCtrl::buttonBuyClicked(Ref*) {
    auto* action = XActionDefault::create<XCRShortVipAdd>();
    action->request()->setType(_durations.getSelectedDays());
    action->setOnlyOnStage(this);
    action->send(this, &XUIShortVipMonthBuyCtrl::handle);
}

void XUIShortVipMonthBuyCtrl::handle(XActionDefault* purchase) {
    const XCAsObject* answer = purchase->getData();
    // Read from the request, since the selection in the list may have changed while it was on its
    // way.
    const int asked = as<XCRShortVipAdd>(purchase->getRequestObject())->getType();
    // He may have another card and lack the price of this one.
    const bool hasCard = answer->getPropertyBool("玩家是否是会员") && answer->getPropertyInt("会员天数") == asked;
    // After asking for 90, an answer with a running card of 90 days goes on even when the money
    // flag is false; with one of 30 days it leads to the top-up.
    if (!hasCard && !answer->getPropertyBool("玄币是否足够")) return offerTopUpForCard();
    if (XLUIViewController* cards = getParentController()) cards->hideByDefaultAnim();
    hideByDefaultAnim();
    showBoughtCard();
}

// ---------------------------------------------------------------- one duration

void XUIShortVipMonthBuyCell::loadData(const std::string& row) {
    static constexpr int monthPicture = 841, quarterPicture = 843, otherPicture = 844, selectedPicture = 104;
    const int days = daysOfOffer(row);
    getLabelDays()->setString(XLLocal::localized_f("%d天", days));
    getLabelMoney()->setNumber(intAt(row, '&', priceField));
    // 30 days take picture 841, 90 take 843, and others, such as 180, take 844.
    copyPicture(getIcon(), commonPicture(days == 30 ? monthPicture : days == 90 ? quarterPicture : otherPicture));
    if (XLGraph* mark = commonPicture(selectedPicture)) {
        mark->setScale(1.35f, 1.72f);
        setSelectedNode(mark);
    }
}
