/*
 * Lists the cards for sale and starts a purchase from the row itself. The rows come from the
 * definition's text through CardOffers, and each cell reads its days and price from its own row. A
 * week card is sent to the server at once, while other durations go on to XUIShortVipMonthBuyCtrl.
 * A successful answer closes this list and opens the window of the bought card.
 */
#include "game/ui/vip/XUIShortVipController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/recharge/XCGShortVipDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/recharge/RechargeRequests.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/vip/Benefits.h"
#include "game/ui/vip/XUIShortVipMonthBuyCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XUIShortVipController)
XL_REGISTER(XUIShortVipCell)

static constexpr int priceField = 16;

void XUIShortVipController::viewDidLoad() {
    _cards.createListIn(getItemsContainer(), this);
    profileChanged();
}

void XUIShortVipController::profileChanged() {
    // CardOffers drops an unchanged string, so a profile change that leaves the offers alone does
    // not rebuild the rows.
    _cards.show(XGlobalDefinition::sharedInstance()->getShortVipDefinition()->getVipData(), priceField);
}

void XUIShortVipController::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    XUIShortVipCell* card = XUIShortVipCell::create();
    if (!card) return;
    // Without this the buy button does nothing, as buttonVipClicked() returns when there is no
    // controller.
    card->setParentController(this);
    card->loadData(asText(cell->getItem()));
    cell->setContent(card);
}

// ---------------------------------------------------------------- one card

void XUIShortVipCell::loadData(const std::string& row) {
    _days = daysOfOffer(row);
    getLabelDays()->setString(cardTitle(_days));
    copyPicture(getIcon(), createCardPicture(_days));
    getButtonVip()->setString(XLLocal::localized(_days == weekCardDays ? "购买周卡" : "购买月卡"));
    getLabelMoney()->setNumber(intAt(row, '&', priceField));
    showCardBenefits(getContainer(), _days);
}

void XUIShortVipCell::buttonVipClicked(Ref*) {
    if (!getParentController()) return;
    if (_days != weekCardDays) return XUIShortVipMonthBuyCtrl::showInPlaceOf(getParentController());
    auto* action = XActionDefault::create<XCRShortVipAdd>();
    action->request()->setType(_days);
    action->setOnlyOnStage(this);
    action->send(this, &XUIShortVipCell::handle);
}

void XUIShortVipCell::handle(XActionDefault* purchase) {
    // When the money is short, the list stays open.
    if (!purchase->getData()->getPropertyBool("玄币是否足够")) return offerTopUpForCard();
    if (XUIShortVipController* list = getParentController()) list->hideByDefaultAnim();
    showBoughtCard();
}
