// The groups that the player can join, page by page or found by their leader's name.
#pragma once

#include "game/request/XActionDefault.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

class XLTextFieldTTF;
class XUIGroupSelectCell;

// Does the paging, the search and the joining for both versions. A subclass supplies its row, the
// window of the player's group and the question asked before joining, and registers itself with
// XGroupManager before it calls the base viewDidLoad().
class XUIGroupSelectBase : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUIGroupSelectBase, XLUIViewController, "shop_group_select")
    XL_NODE(XLNode, GroupContainer)
    XL_NODE(XLNode, NameContainer)
    XL_NODE(XLMenuItem, ButtonLast)
    XL_NODE(XLMenuItem, ButtonNext)
    XL_HANDLER(buttonSearchClicked)
    XL_HANDLER(buttonLastPageClicked)
    XL_HANDLER(buttonNextPageClicked)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override;
    // Asks for the page again.
    void refreshUI() override;
    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView*, XLTableViewCell* cell) override;

protected:
    // May give null; the cell then stays without content.
    virtual XUIGroupSelectCell* createRow() const = 0;
    virtual XLUIViewController* createMyGroup() const = 0;
    // The leader's name comes from the row, so it is the alias when he is anonymous.
    virtual std::string getJoinQuestion(const std::string& leader) const = 0;

private:
    void requestPage(int page);
    // Called only for a successful answer.
    void showPage(int page, const XCAsObject& answer);
    static Array* groupsIn(const XCAsObject& answer);
    void Confirm(bool yes);
    void goToMyGroup();

    RefPtr<XLTableView> _tableView;
    WeakPtr<XLTextFieldTTF> _textFieldName;
    // The page last shown, not the one last asked for.
    int _page = 0;
    // True from a page request until its outcome. Meanwhile refreshUI() sends nothing, but the
    // page buttons still do.
    bool _isPageAwaited = false;
    // The group of the row last clicked, which Confirm() joins.
    std::string _selectedGroupId;
};

class XUIGroupSelectController : public XUIGroupSelectBase {
    XL_CLASS(XUIGroupSelectController, XUIGroupSelectBase)
    XL_NODE(XLMenuItem, ButtonHelp)
    void viewDidLoad() override;

protected:
    XUIGroupSelectCell* createRow() const override;
    XLUIViewController* createMyGroup() const override;
    std::string getJoinQuestion(const std::string& leader) const override;
};

// Its groups recruit for a while, and are locked afterwards.
class XUINewGroupSelectController : public XUIGroupSelectBase {
    XL_CLASS(XUINewGroupSelectController, XUIGroupSelectBase)
    XL_HANDLER(buttonHelpClicked)
    void viewDidLoad() override;

protected:
    XUIGroupSelectCell* createRow() const override;
    XLUIViewController* createMyGroup() const override;
    std::string getJoinQuestion(const std::string& leader) const override;
};
