#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;
class XCAsObject;

// What the player has won in the wars of his legion: how much he can take now, and how much there is in all.
class XUIJTWareHouse_war : public XLUIViewController {
    XL_PANEL(XUIJTWareHouse_war, XLUIViewController, "jt_warehouse_war")
    using XLUIViewController::init;
    bool init() override;
    // Once it is shown.
    void loadData(const XCAsObject* prizes);
    void refreshUI() override;

    XL_NODE(XLLabelTTF, AllAllianceGetCoin)
    XL_NODE(XLLabelTTF, AllAllianceGetPrestige)
    XL_NODE(XLLabelTTF, AllAllianceGetExploits)
    XL_NODE(XLLabelTTF, AllAllianceGetToken)
    XL_NODE(XLLabelTTF, AllAllianceGetGold)
    XL_NODE(XLLabelTTF, AllCoin)
    XL_NODE(XLLabelTTF, AllPrestige)
    XL_NODE(XLLabelTTF, AllExploits)
    XL_NODE(XLLabelTTF, AllToken)
    XL_NODE(XLLabelTTF, AllGold)
    XL_NODE(XLMenuItem, PrizeGet)

    XL_HANDLER(btnPrizeGet)
    XL_HANDLER(btnCloseClick)

private:
    void hanlPrizeGet(XActionDefault* taken);
    void hanlPrizeGet1(XActionDefault* left);
    void showGains(const XCAsObject* prizes) const;
};
