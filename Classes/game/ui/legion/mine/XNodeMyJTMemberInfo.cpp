/*
 * Shows one member's details and offers to appoint or expel him. Both actions work on the object
 * stored by loadData, so that has to run before a button is pressed. A successful expulsion
 * reloads the member list, which in turn brings in a new card.
 */
#include "game/ui/legion/mine/XNodeMyJTMemberInfo.h"

#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/legion/LegionData.h"
#include "game/ui/legion/mine/XNodeMyJTList.h"
#include "game/ui/legion/mine/XUIJTAppointCtrl.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeMyJTMemberInfo)

void XNodeMyJTMemberInfo::loadData(XCAsObject* member) {
    setDataObj(member);
    showIfPresent(getLabelName(), member, "成员名字");
    showIfPresent(getLabelProc(), member, "职位");
    showIfPresent(getLabelSingleDes(), member, "个人宣言");
    // The answer holds an item id, not a title. An id without an item leaves the label untouched.
    if (const XCItemSpec* title = XCItemSpecManager::sharedManager()->getItemForID(member->getPropertyStdStr("爵位"))) {
        getLabelTitle()->setString(title->getName());
    }
    const char* lastActive = member->getPropertyStr("最后活跃时间");
    // A missing time empties the label instead of handing a null pointer to the format.
    getLabelLastActiveTime()->setString(lastActive ? XLLocal::text_f("活跃:%s", lastActive) : "");
    showFightingState(getLabelStatus(), member);
    getLabelContr()->setNumber(member->getPropertyInt("贡献度"));
    getLabelContrLv()->setNumber(member->getPropertyInt("贡献排名"));
    getLabelLV()->setNumber(member->getPropertyInt("等级"));
}

void XNodeMyJTMemberInfo::btnAppointClick(Ref*) {
    XUIJTAppointCtrl* panel = XUIJTAppointCtrl::create();
    // The panel needs the member for his uid, so he is set before it is shown.
    panel->setDataObj(getDataObj());
    panel->showByDefaultAnim();
}

void XNodeMyJTMemberInfo::btnExpelClick(Ref*) {
    auto* action = XActionDefault::create<XCRAllianceDeleteMember>();
    action->request()->setAllianceUid(XJTManager::getMyJTUid());
    action->request()->setDeleteUid(getDataObj()->getPropertyStdStr("成员UID"));
    action->send(this, &XNodeMyJTMemberInfo::handleExp);
}

void XNodeMyJTMemberInfo::handleExp() { XNodeMyJTList::refreshOpenPage(); }
