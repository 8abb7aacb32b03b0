// A paid look at another lord.
#pragma once

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/ui/common/picture/Effect.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLRefrence.h"
#include "xlib/world/XLWorld.h"

inline int spyPrice() { return XGlobalDefinition::sharedInstance()->getBattleDefinition()->getSpyNeedGold(); }

inline void confirmSpying(const XLDialogHandler& answered) {
    XLPostConfirm(XLLocal::localized_f("是否花费%d元宝刺探？", spyPrice()), answered, -1);
}

// Yet to be sent.
inline XAction<XCRSpyTarget>* createSpying(const std::string& uid) {
    auto* action = XActionDefault::create<XCRSpyTarget>();
    action->request()->setTargetPVPUid(uid);
    return action;
}

inline Effect spyingEffect(Node* parent) {
    return {.animation = "ui_texiao_citan", .sound = "yx_citang.mp3", .parent = parent, .covers = true};
}

// Plays the spies' effect on the cell, and then gives the report to its startHandleCheckS. It is the toolbar that waits: what has
// been paid for is shown even if a new search replaces the cell.
template <class Cell>
void playSpying(Cell* cell, const XActionDefault* answer) {
    playEffect(spyingEffect(cell), XLRefrence::sharedRefrence()->getCurToolbar(),
               [cell = RefPtr(cell), report = RefPtr(answer->getData())] { cell->startHandleCheckS(report.get()); });
}
