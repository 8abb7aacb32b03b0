/*
 * Offers the members as successors to a leader who wants to leave. The panel registers itself with
 * XJTManager; a cell sends the transfer, closes the panel through that registration and reopens
 * the legion window, where the new offices are loaded.
 */
#include "game/ui/legion/mine/XUIJTLeaderAssignCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/legion/LegionData.h"
#include "game/ui/legion/XUIJTCtrl.h"

XL_REGISTER(XNodeLeaderAssignCell)
XL_REGISTER(XUIJTLeaderAssignCtrl)

void XNodeLeaderAssignCell::loadData(XCAsObject* member) {
    setDataObj(member);
    showIfPresent(getLabelName(), member, "军团官员");
    showIfPresent(getLabelProc(), member, "职位");
    getLabelContri()->setNumber(member->getPropertyInt("贡献度"));
}

void XNodeLeaderAssignCell::btnAssignClick(Ref*) {
    auto* action = XActionDefault::create<XCRAllianceTransfer>();
    action->request()->setAllianceUid(XJTManager::getMyJTUid());
    // The uid comes from the object stored in loadData, so the cell must be filled before its
    // button is used.
    action->request()->setTransferUid(getDataObj()->getPropertyStdStr("成员UID"));
    action->send(this, &XNodeLeaderAssignCell::handleS);
}

void XNodeLeaderAssignCell::handleS() {
    // The panel may already be closed when the answer arrives; the window is reopened either way.
    if (XUIJTLeaderAssignCtrl* panel = XJTManager::sharedManager()->getLeaderAssign()) panel->hideByDefaultAnim();
    XUIJTCtrl::reopen();
}

bool XUIJTLeaderAssignCtrl::init() {
    if (!XLUIViewController::init()) return false;
    XJTManager::sharedManager()->setLeaderAssign(this);
    return true;
}

void XUIJTLeaderAssignCtrl::viewDidLoad() { _transferTable = XLTableView::createIn(getContainerMemberList(), this, "暂无官员"); }

void XUIJTLeaderAssignCtrl::setMembers(const Array* members) {
    // The table exists from viewDidLoad on. Members handed over earlier are dropped, not kept for
    // later.
    if (_transferTable) _transferTable->setItems(members, true);
}

void XUIJTLeaderAssignCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillFixedCell<XNodeLeaderAssignCell>(cell);
}

void XUIJTLeaderAssignCtrl::btnCloseClick(Ref*) { hideByDefaultAnim(); }
