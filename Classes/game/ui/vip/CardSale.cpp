/*
 * Fills a table of card offers from a definition string, and holds the two outcomes that both sale
 * windows share. createListIn() has to come before show(), which uses the table.
 */
#include "game/ui/vip/CardSale.h"

#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/vip/XUIMyShortVipController.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/world/XLWorld.h"

void CardOffers::createListIn(Node* container, XLTableViewDelegate* delegate) {
    _table = XLTableView::createIn(container, delegate, "暂无会员福利信息");
    _table->getLabelEmpty()->setFontSize(20);
}

void CardOffers::show(const std::string& offers, int priceField) {
    // Without items the comparison is skipped, so an empty first string, equal to the initial
    // _offers, still sets a list.
    if (_table->getItems() && _offers == offers) return;
    _offers = offers;
    Touches::get().interruptAll();  // a finger on a button has not seen the new prices
    Array* rows = Array::create();
    for (const std::string& offer : XLStringUtil::split(offers, '@')) {
        // With priceField 1, "30&50@90&" leaves one row, "30&50".
        if (!textAt(offer, '&', priceField).empty()) rows->addObject(String::create(offer));
    }
    _table->setItems(rows, false);
}

int CardOffers::getSelectedDays() const { return daysOfOffer(asText(_table->getSelectedItem())); }

void offerTopUpForCard() {
    XLPostConfirm(XLLocal::localized("您的玄币不足，是否现在充值购买"),
                  {XGamePayUtil::sharedUtil(), &XGamePayUtil::confirmCallBack}, -1);
}

void showBoughtCard() {
    // The former window is fetched first, because the new one registers itself in its place when
    // it loads.
    if (XLUIViewController* former = XGroupManager::sharedManager()->getMyShortVipController()) former->hideByDefaultAnim();
    XUIMyShortVipController::create()->showByDefaultAnim();
}
