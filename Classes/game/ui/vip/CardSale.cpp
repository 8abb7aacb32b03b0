#include "game/ui/vip/CardSale.h"

#include "game/ui/common/pay/XGamePayUtil.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/world/XLWorld.h"

void listCardOffers(Node* container, XLTableViewDelegate* delegate, const std::string& offers, int priceField) {
    XLTableView* table = XLTableView::createIn(container, delegate, "暂无会员福利信息");
    table->getLabelEmpty()->setFontSize(20);
    Array* rows = Array::create();
    for (const std::string& offer : XLStringUtil::split(offers, '@')) {
        if (!textAt(offer, '&', priceField).empty()) rows->addObject(String::create(offer));
    }
    table->setItems(rows, true);
}

void offerTopUpForCard() {
    XLPostConfirm(XLLocal::localized("您的玄币不足，是否现在充值购买"),
                  {XGamePayUtil::sharedUtil(), &XGamePayUtil::confirmCallBack}, -1);
}
