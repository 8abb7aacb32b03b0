#pragma once

#include "game/ui/window/XUIPanelContoller.h"
#include "xlib/list/XLTableView.h"

// What the top-up windows of all generations share: the server's products in a list, and the payment for one.
class XUIRechargePanel : public XUIPanelContoller, public XLTableViewDelegate {
    XL_CLASS(XUIRechargePanel, XUIPanelContoller)

    using XUIPanelContoller::init;
    bool init(const std::string& chargeInfoKey);
    // Which list of "charge.json" it shows; to be set before the panel is shown.
    const std::string& getChargeInfoKey() const { return _chargeInfoKey; }
    void setChargeInfoKey(const std::string& key) { _chargeInfoKey = key; }

    void viewDidLoad() override;
    void cleanup() override;

    XL_NODE(XLNode, ListContainer)
    XL_NODE(XLLabelTTF, LabelCumulativeRecharge)
    XL_HANDLER(buttonCumulativeRechargeClicked)

    void tableViewSetupCell(XLTableView*, XLTableViewCell*) override {}
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

protected:
    XLTableView* getTableView() const { return _tableView; }
    // Fetches the products.
    void startRequest();
    // The first top-up ends their bonus.
    void redrawProducts();
    // What stands in the list before them.
    virtual Array* createLeadingEntries() const { return Array::create(); }

private:
    std::string _chargeInfoKey = "AppStore";
    WeakPtr<XLTableView> _tableView;
};
