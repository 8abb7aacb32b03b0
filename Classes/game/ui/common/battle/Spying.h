// A paid look at another lord, from the cell that shows him.
#pragma once

#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/ui/common/picture/Effect.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/world/XLRefrence.h"

// Yet to be sent.
inline XActionDefault* createSpying(const std::string& uid) {
    auto* action = XActionDefault::create<XCRSpyTarget>();
    action->request()->setTargetPVPUid(uid);
    return action;
}

// Plays the spies' effect on the cell, and then gives the report to its startHandleCheckS. It is the toolbar that waits: what has
// been paid for is shown even if a new search replaces the cell.
template <class Cell>
void playSpying(Cell* cell, const XActionDefault* answer) {
    playEffect({.animation = "ui_texiao_citan", .sound = "yx_citang.mp3", .parent = cell, .covers = true},
               XLRefrence::sharedRefrence()->getCurToolbar(),
               [cell = RefPtr(cell), report = RefPtr(answer->getData())] { cell->startHandleCheckS(report.get()); });
}
