#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/vip/CardSale.h"
#include "game/ui/window/XUIPanelContoller.h"

class XActionDefault;

// The week and month cards that are for sale.
class XUIShortVipController : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUIShortVipController, XUIPanelContoller, "short_vip_buy")
    XL_NODE(XLNode, ItemsContainer)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void profileChanged() override;

private:
    CardOffers _cards;
};

// A week card is bought at once; a month card leads to the choice of its duration.
class XUIShortVipCell : public XWq3CellItem {
    XL_LAYOUT(XUIShortVipCell, XWq3CellItem, "short_vip_buy_cell")
    XL_NODE(XLLabelTTF, LabelDays)
    XL_NODE(XLLabelTTF, LabelMoney)
    XL_NODE(XLMenuItem, ButtonVip)
    XL_NODE(XLGraph, Icon)
    XL_NODE(XLNode, Container)
    XL_HANDLER(buttonVipClicked)
    XL_LIVE(XUIShortVipController, ParentController)

    void loadData(const std::string& row);
    virtual void handle(XActionDefault* purchase);

private:
    int _days = 0;
};
