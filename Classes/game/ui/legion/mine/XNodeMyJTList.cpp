/*
 * Loads all members of the legion into a table and slides in a card with the details of one. The
 * page registers itself with XJTManager, so that the card and the appointment panel can have it
 * reloaded through refreshOpenPage() after a change.
 */
#include "game/ui/legion/mine/XNodeMyJTList.h"

#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/list/DetailCard.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/legion/LegionData.h"
#include "game/ui/legion/mine/XNodeMyJTMemberInfo.h"

XL_REGISTER(XNodeMyJTListCell)
XL_REGISTER(XNodeMyJTList)

void XNodeMyJTListCell::loadData(XCAsObject* member) {
    showIfPresent(getLabelName(), member, "成员名字");
    showIfPresent(getLabelProc(), member, "职位");
    getLabelContribute()->setNumber(member->getPropertyInt("贡献度"));
    getWeekContribute()->setNumber(member->getPropertyInt("周贡献度"));
    showVipBadge(getXuiNode(), member->getPropertyInt("玩家的vip状态"));
}

bool XNodeMyJTList::init() {
    if (!XNodeMyJTPage::init()) return false;
    _memberTable = XLTableView::createIn(getContainerMemberList(), this, "暂无成员");
    // Without this refreshOpenPage() would find no page.
    XJTManager::sharedManager()->setMyJtList(this);
    return true;
}

// Does nothing when no page is registered, so callers need not check.
void XNodeMyJTList::refreshOpenPage() {
    if (XNodeMyJTList* page = XJTManager::sharedManager()->getMyJtList()) page->refresh();
}

void XNodeMyJTList::refresh() {
    auto* action = XActionDefault::create<XCRAllianceMember>();
    action->request()->setAllianceUid(XJTManager::getMyJTUid());
    askForContent(this, action, &XNodeMyJTList::handleS);
}

void XNodeMyJTList::handleS(XActionDefault* action) {
    const Array* members = objectsIn(rowsOf(action->getData(), "军团成员", "成员"));
    _memberTable->setItems(members, false);
    // Each answer brings up the first member again, even if another was being looked at. An empty
    // list brings up no card.
    if (Ref* first = members->objectAtIndex(0)) showDetails(first);
}

void XNodeMyJTList::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillFixedCell<XNodeMyJTListCell>(cell); }

void XNodeMyJTList::showDetails(Ref* member) {
    // A fresh card is made for each choice and filled before it slides in.
    XNodeMyJTMemberInfo* card = XNodeMyJTMemberInfo::create();
    card->loadData(asObject(member));
    slideCardIn(getClipZone(), card);
}
