#pragma once

#include "game/ui/common/list/RowMark.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// Lets the player choose another of the heads that the server offers.
class XUIShiTuChangeHeadCtrl : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIShiTuChangeHeadCtrl, XLUIViewController, "shitu_change_head")
    XL_NODE(XLNode, HeadContainer)
    XL_NODE(XLMenuItem, ButtonChange)
    XL_HANDLER(buttonChangeClicked)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override;
    void refreshUI() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    void handles(XActionDefault* answer);  // the heads on offer
    void handle(XActionDefault* answer);   // the same, and the one that he has now

    XLTableView* _headTable = nullptr;
    RowMark _headHighlight;
    int _chosenHead = 0;
};
