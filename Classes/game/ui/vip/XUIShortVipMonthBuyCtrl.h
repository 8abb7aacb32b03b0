#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/vip/CardSale.h"
#include "game/ui/window/XUIPanelContoller.h"

class XActionDefault;

// The player chooses how long his month card is to run, and buys it.
class XUIShortVipMonthBuyCtrl : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUIShortVipMonthBuyCtrl, XUIPanelContoller, "short_vip_month_select")
    XL_NODE(XLNode, ItemsContainer)
    XL_HANDLER(buttonBuyClicked)
    XL_LIVE(XLUIViewController, ParentController)

    // The list of cards stays open unseen, and is back when he closes this window without a purchase.
    static void showInPlaceOf(XLUIViewController* cards);

    void viewDidLoad() override;
    void buttonClosedClicked(Ref* sender) override;
    virtual void handle(XActionDefault* purchase);
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void profileChanged() override;

private:
    CardOffers _durations;
};

class XUIShortVipMonthBuyCell : public XWq3CellItem {
    XL_LAYOUT(XUIShortVipMonthBuyCell, XWq3CellItem, "short_vip_month_select_cell")
    XL_NODE(XLLabelTTF, LabelDays)
    XL_NODE(XLLabelTTF, LabelMoney)
    XL_NODE(XLGraph, Icon)

    void loadData(const std::string& row);
};
