/*
 * Shows the roles from roleArray, one table cell per role, and hands the tapped one to the panel
 * that opened the list. A tap stores the role's user name in the settings, then calls the opener's
 * userLoginSuccessed, then closes the list. callerKind decides which of the two weak pointers is
 * asked for the opener.
 */
#include "game/ui/cover/ZolXUIUserList.h"

#include "game/login/XUserLoginLogic.h"
#include "game/ui/cover/XUICoverCtrl.h"
#include "game/ui/cover/XUILoginCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(ZolXUIUserList)
XL_REGISTER(ZolXUIUserListCell)

void ZolXUIUserList::viewDidLoad() {
    _table = XLTableView::createIn(getScrollContainer(), this, XLLocal::localized("角色列表为空"));
    refreshUI();
}

void ZolXUIUserList::refreshUI() {
    if (!roleArray) return;
    _table->setDefaultSelected(false);
    _table->setItems(roleArray, true);
}

void ZolXUIUserList::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(ZolXUIUserListCell::create(as<Array>(cell->getItem())));
}

void ZolXUIUserList::tableViewCellClicked(XLTableView*, XLTableViewCell* cell) {
    // The strong reference keeps the opener alive until his callback has returned. The cast gives
    // both branches the common type AccountPanel.
    const RefPtr<AccountPanel> opener = callerKind == FromCover ? static_cast<AccountPanel*>(coverCtrl.get()) : loginCtrl.get();
    if (!opener || opener->isHiding()) return hiddenView();

    // The login reads there which of the roles it enters with.
    auto* role = as<Array>(cell->getItem());
    Settings::get().setText("userLoginListId", textAt(role, RoleEntry::UserName));
    Settings::get().flush();
    opener->userLoginSuccessed(role);
    hiddenView();
}

void ZolXUIUserList::buttonBackClicked(Ref*) { hiddenView(); }

bool ZolXUIUserListCell::init(Array* role) {
    // A null role fails before the base is set up.
    if (!role || !XWq3CellItem::init()) return false;
    setarrray(role);
    getUserContentLabel()->setString(textAt(role, RoleEntry::Name));
    return true;
}
