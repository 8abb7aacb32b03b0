/*
 * Supplies the steps that the parting dialogs have in common: the request, the text about the
 * waiting time, and the closing of the windows. The two endings build on each other, the peaceful
 * one adding the old man's change of pose.
 */
#include "game/ui/sect/Parting.h"

#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/pair/XUIShiTuInfoCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XActionDefault* createRelieve(void (XCRShiTuRelieve::*setFlag)(bool)) {
    // The caller picks the step by a pointer to the setter, so one function serves all the flags
    // of the request.
    auto* action = XActionDefault::create<XCRShiTuRelieve>();
    (action->request()->*setFlag)(true);
    return action;
}

std::string coolDownText() {
    return XLLocal::localized_f("同时,师门功能也将需要%d天的冷却时间", static_cast<int>(sectDefinition()->getDisappearTime()));
}

// The cast also gives null for a figure of another type, so callers have to test the result.
OldManFigure* oldManFigure() { return dynamic_cast<OldManFigure*>(XShiTuManager::sharedManager()->getOldMan()); }

void closeInfoWindow() {
    if (XUIShiTuInfoCtrl* window = XShiTuManager::sharedManager()->getShiTuInfoCtrl()) window->hideByDefaultAnim();
}

void tellOfLeaving(XLUIViewController* dialog) {
    XLPostMessage(XLLocal::localized("您已经退出师门！"));
    dialog->hideByDefaultAnim();
    closeInfoWindow();
}

void tellOfLeavingInPeace(XLUIViewController* dialog) {
    tellOfLeaving(dialog);
    if (OldManFigure* oldMan = oldManFigure()) oldMan->standStill();
}
