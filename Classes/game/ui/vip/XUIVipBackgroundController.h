#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/window/XUIPanelContoller.h"
#include "service/object/XCAsObject.h"
#include "xlib/list/XLTableView.h"

class XActionDefault;

// The player's VIP standing, what each kind of VIP brings, and the reward of the day. Every figure is the server's. A kind is 0
// for the beginners' VIP and else a level; it is also the position in both of the server's lists.
class XUIVipBackgroundController : public XUIPanelContoller, public XLTableViewDelegate {
    XL_PANEL(XUIVipBackgroundController, XUIPanelContoller, "vip_background", dimmed)
    XL_NODE(XLNode, LeftContainer)
    XL_NODE(XLNode, DescriptContainer)
    XL_NODE(XLMenuItem, ButtonGet)
    XL_NODE(XLGraph, Line1)  // both are grey while his VIP is inactive
    XL_NODE(XLGraph, Line2)
    XL_NODE(XLGraph, Icon1)  // where the two pictures of the shown kind stand
    XL_NODE(XLGraph, Icon2)
    XL_NODE(XLLabelTTF, LabelVip)
    XL_NODE(XLLabelTTF, LabelNextNeed)
    XL_NODE(XLLabelTTF, LabelLeftShow)
    XL_NODE(XLGraph, Bar)
    XL_NODE(XLGraph, Point)
    XL_NODE(XLMenuItem, ButtonAlive)
    XL_NODE(XLLabelTTF, LabelAlive)
    XL_HANDLER(buttonGetClicked)
    XL_HANDLER(buttonRechargeClicked)
    XL_HANDLER(buttonAliveClicked)
    XL_VALUE(Array*, DataObj)  // description and reward of each kind

    // Asks the server again.
    virtual void refresh();
    virtual void refreshData(int kind);

    bool init() override;
    using XUIPanelContoller::init;
    void viewDidLoad() override;
    virtual void handles(XActionDefault* query);
    virtual void handle(XActionDefault* claim);
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    bool isBeginner() const;
    void showAnswer(const XCAsObject& answer);
    void showKinds(const Array* kinds, int preselected);
    void showProgress(double recharged, double floor, double next);
    void showActive(bool isActive);
    void showHeader(int kind);

    XLTableView* _table = nullptr;
    int _selectedKind = 0;  // that the button claims
    int _clickedKind = -1;
    float _barBeginning = 0;
};

class XNodeVipLeftCell : public XWq3CellItem {
    XL_LAYOUT(XNodeVipLeftCell, XWq3CellItem, "vip_left_cell")
    XL_NODE(XLGraph, Icon1)
    XL_NODE(XLGraph, Icon2)
    XL_NODE(XLGraph, Icon3)

    void loadData(const XCAsObject* row);
};
