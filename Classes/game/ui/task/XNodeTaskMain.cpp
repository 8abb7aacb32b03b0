/*
 * Shows the player's tasks as a list with the details of the chosen one beside it, and collects
 * the reward of a finished task. refreshTableView rebuilds the list from the profile at the start,
 * whenever "pTasks" changes and after a reward is taken. The right side depends on the table's
 * selection alone: refreshRight reads it anew each time, and a click on a cell leads there.
 */
#include "game/ui/task/XNodeTaskMain.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/model/view/XPTask.h"
#include "game/request/XActionDefault.h"
#include "game/request/prize/PrizeRequests.h"
#include "game/ui/common/cell/XWq3CellTask.h"
#include "game/ui/common/list/Refill.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XNodeTaskMain)

enum { nameTag = 1, descriptionTag, bonusTag, doneTag, targetTag, tokensTag = 13, bonusPictureTag = 16, tokenPictureTag };

// The numbers for active and finished tasks come from the global definition, so they are not
// written out here.
static const XCGTaskDefinition* taskSettings() { return XGlobalDefinition::sharedInstance()->getTaskDefinition(); }
// Takes a Ref because the sort hands its items over in that form. Each must be an XPTask with its
// player record.
static int statusOf(Ref* task) { return as<XPTask>(task)->getPTask()->getStatus(); }

bool XNodeTaskMain::init() {
    if (!XNodeProfilePage::init()) return false;
    _table = XLTableView::createIn(getTasksContainer(), this, XLLocal::localized("暂无任务"));
    // Needs _table, so it comes after the table is created.
    refreshTableView();
    XUserProfileNotifCenter::sharedCenter()->addListObserver(this, &XNodeTaskMain::refreshTableView, {"pTasks"});
    return true;
}

// ---------------------------------------------------------------- the list

bool XNodeTaskMain::sortCell(Ref* a, Ref* b) {
    return statusOf(a) != taskSettings()->getMainTaskStatusActivate() || statusOf(b) != taskSettings()->getMainTaskStatusFinish();
}

void XNodeTaskMain::refreshTableView() {
    Array* tasks = Array::create();
    for (XPTask* task : objectsOf<XPTask>(XModelInterface::createWithItemsCollection(getProfile()->getPTasks()))) {
        // A task without its static definition has no name or reward to show, and one with the
        // show flag off is left out as well.
        if (task->getITask() && task->getPTask()->getIsShow()) tasks->addObject(task);
    }
    XLArrayUtil::sort(tasks, sortCell);
    refillKeepingRecord(_table, tasks);
    // An empty list has no row to click, so the right side is reset from here. Otherwise it could
    // go on showing a task that is gone.
    if (tasks->empty()) refreshRight();
}

void XNodeTaskMain::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    cell->setContent(XWq3CellTask::create(cell->getItem()));
}

XPTask* XNodeTaskMain::getSelectedTask() const { return as<XPTask>(_table->getSelectedItem()); }

// ---------------------------------------------------------------- the chosen task

void XNodeTaskMain::refreshRight() {
    // The task may be null. Everything below copes with that by showing empty texts, hiding the
    // pictures and disabling the button.
    XPTask* task = getSelectedTask();
    const XCITask* spec = task ? task->getITask() : nullptr;
    const bool isDone = task && statusOf(task) == taskSettings()->getMainTaskStatusFinish();
    const bool bringsTokens = spec && spec->getToken() > 0;

    XLNode* layout = getXuiNode();
    layout->tsetString(nameTag, spec ? spec->getName() : XLLocal::localized("没有任务"));
    layout->tsetString(descriptionTag, spec ? spec->getDescription() : "");
    layout->tsetString(bonusTag, spec ? XLStringUtil::format("+%d", spec->getBonus()) : "");
    layout->tsetString(tokensTag, bringsTokens ? XLStringUtil::format("+%d", spec->getToken()) : "");
    layout->getChildByTag(doneTag)->setVisible(isDone);
    layout->getChildByTag(bonusPictureTag)->setVisible(task);
    layout->getChildByTag(tokenPictureTag)->setVisible(bringsTokens);
    // Only a chosen, unfinished task reads as not completed. With no task the button shows the
    // reward text but stays disabled.
    getButtonReceive()->setString(XLLocal::localized(task && !isDone ? "未完成" : "领取奖励"));
    getButtonReceive()->setEnabled(isDone);
    showTarget(task);
}

void XNodeTaskMain::showTarget(XPTask* task) {
    Node* place = getXuiNode()->getChildByTag(targetTag);
    // Cleared before the null check, so that the target of the former task also disappears when
    // nothing is chosen.
    place->removeAllChildren();
    if (!task) return;
    XLNode* line = task->getTargetNode();
    const Size room = place->getContentSize(), size = line->getContentSize();
    // Shrinks the line to fit but does not enlarge it. A line of 600 by 50 in a room of 300 by 40
    // gets the smallest of 1, 0.5 and 0.8, so 0.5. The check on the width avoids dividing by zero.
    if (size.width > 0) line->setScale(std::min({1.0f, room.width / size.width, room.height / size.height}));
    line->setAnchorPoint(XL_LEFT_VCENTER);
    line->setPosition(0, room.height / 2);
    place->addChild(line);
}

void XNodeTaskMain::buttonReceiveClicked(Ref*) {
    const XPTask* task = getSelectedTask();
    if (!task) return;
    auto* action = XActionDefault::create<XCRMainTaskDraw>();
    action->request()->setPTaskUid(task->getPTask()->getUid());
    action->setPopUpAtts(nullptr);
    action->setOnlyOnStage(this);
    // The list is rebuilt after the draw, so the task shows its new status or drops out.
    action->send(this, &XNodeTaskMain::refreshTableView);
}
