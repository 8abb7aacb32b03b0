/*
 * Declares a panel about recharge tiers, together with a table cell and a menu item of its own.
 * The panel is the delegate of the tier table, so the table calls back into it to fill a cell and
 * to report a click. A tier is handed around as a const XModelCumulative pointer, and the cell is
 * loaded from the same type.
 */
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"
#include "xlib/widget/XLMenuItem.h"

class XModelCumulative;

// The rewards for all that the player has recharged, tier by tier.
class XUICumulativeRechargeController : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUICumulativeRechargeController, XUIPanelContoller, "recharge_cumulative", dimmed)
    XL_NODE(XLLabelTTF, LabelCumulativeRecharge)
    XL_NODE(XLLabelTTF, LabelCurGold)
    XL_NODE(Array, LabelsCurDes)  // text and picture of each reward
    XL_NODE(Array, ButtonsCur)
    XL_NODE(XLMenuItem, ButtonReceive)
    XL_NODE(XLNode, ContainerGoldList)
    XL_HANDLER(buttonRechargeClicked)
    XL_HANDLER(buttonReceiveClicked)
    XL_HANDLER(buttonCurItemClicked)
    XL_VALUE(Array*, Models)

    void viewWillLoad() override { setAutoFadeBackground(true); }
    void viewDidLoad() override;
    void refreshUI() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    void profileChanged() override;

private:
    const XModelCumulative* selectedTier() const;
    void showRewards(const XModelCumulative* tier);
    void showClaimButton();

    // Null until the table has been made, so code that can run earlier must check it.
    XLTableView* _tierList = nullptr;
    std::string _tiers;  // as the server has them
    int _selectedIndex = 0;
};

class XNodeRechargeListCell : public XWq3CellItem {
    XL_LAYOUT(XNodeRechargeListCell, XWq3CellItem, "recharge_cumulative_cell")
    XL_NODE(XLLabelTTF, LabelGold)

    void loadData(const XModelCumulative* tier);
};

// Shows its picture only while it is pressed or selected.
class XUICumulativeRechargeTabButton : public XLMenuItem {
    XL_CLASS(XUICumulativeRechargeTabButton, XLMenuItem)
    using XLMenuItem::init;
    // The using above keeps the base's other init overloads callable, which this override would
    // otherwise hide.
    bool init(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member) override;
};
