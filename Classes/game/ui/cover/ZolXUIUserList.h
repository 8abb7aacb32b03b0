#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"

class XUICoverCtrl;
class XUILoginCtrl;

// Lets a player with several roles on a server pick one of them.
class ZolXUIUserList : public XLUIViewController, public XLTableViewDelegate {
    XL_CLASS(ZolXUIUserList, XLUIViewController)
    using XLUIViewController::init;
    virtual bool init(const std::string& layout) { return init(layout, XLBundleDir::Xui, dimmed); }
    XL_NODE(Node, ScrollContainer)
    XL_HANDLER(buttonBackClicked)

    // --- To be set before the list is shown
    RefPtr<Array> roleArray;  // entries of XClientProfile::getRoles
    // Who hears of the choice. When he is gone, a choice only closes the list.
    enum CallerKind { FromCover = 1, FromLogin = 2 };
    int callerKind = FromCover;
    WeakPtr<XUICoverCtrl> coverCtrl;
    WeakPtr<XUILoginCtrl> loginCtrl;

    void viewDidLoad() override;
    void refreshUI() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;
    virtual void hiddenView() { hideByDefaultAnim(); }

private:
    XLTableView* _table = nullptr;
};

class ZolXUIUserListCell : public XWq3CellItem {
    XL_LAYOUT(ZolXUIUserListCell, XWq3CellItem, "login_user_list_cell")
    using XWq3CellItem::init;
    virtual bool init(Array* role);
    XL_NODE(XLLabelTTF, UserContentLabel)
    XL_VALUE(Array*, arrray)  // the role
};
