/*
 * Shows the current main task with its rewards and one button that serves two purposes. The task
 * is looked up by the id in the profile on each use and not stored, so a refresh after taking the
 * reward moves on to the next task. Profile changes touch only the button.
 */
#include "game/ui/task/XUITaskFast.h"

#include "game/model/task/TaskRecords.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/ui/common/control/StatusMenu.h"
#include "game/ui/common/navigation/GoKeys.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XUITaskFast)

const XCIMainTask* XUITaskFast::getTask() const {
    return as<XCIMainTask>(XCItemSpecManager::sharedManager()->getItemForID(getProfile()->getMainTaskId()));
}

void XUITaskFast::viewDidLoad() {
    refreshUI();
    // The window stays open under the one in which the task is done.
    XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &XUITaskFast::refreshButton, {"canDrawMainTaskPrize"});
}

void XUITaskFast::refreshUI() {
    XUIPanelContoller::refreshUI();
    const XCIMainTask* task = getTask();
    if (!task) {
        // No task for the id means there is nothing left to show. The window closes, an open
        // status menu updates its mark, and the return keeps the null task from being read below.
        hideByDefaultAnim();
        if (StatusMenu* menu = StatusMenu::getOpen()) menu->handleExclamation();
        return;
    }
    getLabelRewardGold()->setString(XLStringUtil::format("+%d", task->getBonusGold()));
    getLabelReward()->setString(XLStringUtil::format("+%d", task->getBonusCoin()));
    // An empty name or description leaves the label with the text it already has.
    if (!task->getName().empty()) getLabelTarget()->setString(task->getName());
    if (!task->getDescription().empty()) getLabelDes()->setString(task->getDescription());
    refreshButton();
}

void XUITaskFast::refreshButton() {
    // Label and click test the same profile flag, so the button does what it says.
    getButtonReceive()->setString(XLLocal::localized(getProfile()->getCanDrawMainTaskPrize() ? "领取奖励" : "前往"));
}

void XUITaskFast::buttonReceiveClicked(Ref*) {
    const XCIMainTask* task = getTask();
    if (!task) return;
    // While the reward cannot be drawn, the click follows the task's action name to the place
    // where it is done and sends no request.
    if (!getProfile()->getCanDrawMainTaskPrize()) return followGoKey(task->getActionName(), GoFrom::MainTask);
    XActionDefault* action = XActionDefault::create("MainTaskPrizeAction");
    action->setPopUpAtts(nullptr);
    action->send(this, &XUITaskFast::handleTaskS);
}

void XUITaskFast::btnCloseClick(Ref*) { hideByDefaultAnim(); }
