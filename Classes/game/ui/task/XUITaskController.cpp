/*
 * Sets up the dimmed task window, whose only page is given by class name.
 */
#include "game/ui/task/XUITaskController.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(XUITaskController)

bool XUITaskController::init() {
    if (!XUITabPanelController::init("task_background", XLLocal::localized("任务"), dimmed)) return false;
    setNodeClasses({"XNodeTaskMain"});
    return true;
}
