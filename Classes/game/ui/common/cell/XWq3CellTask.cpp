/*
 * Builds the row of a task from a picture as the button, the task's name on the left and a second
 * picture on the right that tells a finished task from any other.
 */
#include "game/ui/common/cell/XWq3CellTask.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/view/XPTask.h"
#include "game/ui/common/picture/CellParts.h"

XL_REGISTER(XWq3CellTask)

static constexpr int rowPicture = 231, selectedPicture = 234, donePicture = 339, openPicture = 342;
static constexpr float nameLeft = 19, nameHeight = 40, roomForState = 54;

static bool isDone(const XPTask* task) {
    const int done = XGlobalDefinition::sharedInstance()->getTaskDefinition()->getMainTaskStatusFinish();
    // A task without a record counts as not done.
    return task->getPTask() && task->getPTask()->getStatus() == done;
}

bool XWq3CellTask::init(Ref* model) {
    auto* task = as<XPTask>(model);
    if (!task || !XLNode::init()) return false;
    setIcon(commonPicture(rowPicture), "任务_" + (task->getITask() ? task->getITask()->getCnname() : ""));
    setSelectedNode(commonPicture(selectedPicture));

    const Size size = getContentSize();
    XLLabelTTF* name = addText(task->getName(), 20, {nameLeft, size.height / 2}, XL_LEFT_VCENTER);
    name->setAlignment(AlignX::Left, AlignY::Center);
    // The name is fitted into what the state picture leaves: a row 300 wide gives it 300 - 19 - 54
    // = 227, so it ends 54 before the right edge, while the state is centred 31 before it.
    name->fitInto({size.width - nameLeft - roomForState, nameHeight});
    if (XLGraph* state = commonPicture(isDone(task) ? donePicture : openPicture)) {
        state->setPosition(size.width - 31, size.height / 2);
        addChild(state);
    }
    return true;
}
