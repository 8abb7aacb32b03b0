#pragma once

#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XActionDefault;

// Sells many spare pieces of one part and quality at once.
class XUIPackageEquipSellController : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIPackageEquipSellController, XLUIViewController, "package_background_onekeysell", dimmed)
    bool init() override;
    void viewDidLoad() override;
    // Lists anew, with nothing marked.
    void refreshUI() override;

    XL_NODE(XLNode, ItemsContainer)
    XL_NODE(XLNode, ClipZone)
    XL_NODE(Node, EmptyCard)  // seen while the zone has no card
    XL_NODE(Node, BtnSell)
    XL_NODE(XLMenuItem, ButtonSelectAll)
    XL_NODE(XLLabelTTF, LabelHas)
    XL_HANDLER(buttonEquipeClicked)  // tagged with the part
    XL_HANDLER(buttonColorClicked)   // tagged with the rank of the quality
    XL_HANDLER(buttonSelectAllClicked)
    XL_HANDLER(buttonSellClicked)
    XL_HANDLER(showHelp)

    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;

private:
    bool isMarked(const std::string& uid) const;
    bool areAllMarked() const;
    void showCount();
    void refresh();
    void showCard(Ref* entry);
    void handleSell(XActionDefault* action);

    WeakPtr<XLTableView> _table;
    int _part = 0, _quality = 0;
    std::vector<std::string> _markedUids;  // in the order of marking
};
