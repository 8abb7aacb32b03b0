#include "game/ui/pvp/XNodePVPSearchCell.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/picture/Effect.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/pvp/Protection.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLRefrence.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodePVPSearchCell)

bool XNodePVPSearchCell::init(XCAsObject* target) {
    const bool hasMasters = XGlobalDefinition::sharedInstance()->getShiTuDefinition()->getShiTuIsOpen();
    XLNode* layout = XLXUIReader::sharedReader()->createNodeFromName(hasMasters ? "world_cell_shitu" : "world_cell", this);
    if (!initWithLayout(layout, target)) return false;
    layout->tsetString(State, XUILogicManager::getStateName(getStatus("status")));
    if (hasMasters) showName(Master, "teacherName");
    return true;
}

// ---------------------------------------------------------------- spying

static int spyPrice() { return XGlobalDefinition::sharedInstance()->getBattleDefinition()->getSpyNeedGold(); }

void XNodePVPSearchCell::btnCheckClick(Ref*) {
    if (getTargetUid().empty()) return;
    XLPostConfirm(XLLocal::localized_f("是否花费%d元宝刺探？", spyPrice()), {this, &XNodePVPSearchCell::searchCallBack}, -1);
}

void XNodePVPSearchCell::searchCallBack(bool yes, int) {
    if (!yes || !XGamePayUtil::sharedUtil()->isGoldEnough(spyPrice(), true)) return;
    auto* action = XActionDefault::create<XCRSpyTarget>();
    action->request()->setTargetPVPUid(getTargetUid());
    action->send(this, &XNodePVPSearchCell::handleCheckS);
}

// The toolbar waits for the end of the effect: what has been paid for is shown even if a new search replaces this cell.
void XNodePVPSearchCell::handleCheckS(XActionDefault* action) {
    playEffect({.animation = "ui_texiao_citan", .sound = "yx_citang.mp3", .parent = this, .covers = true},
               XLRefrence::sharedRefrence()->getCurToolbar(),
               [cell = RefPtr(this), answer = RefPtr(action->getData())] { cell->startHandleCheckS(answer.get()); });
}

// ---------------------------------------------------------------- attacking

void XNodePVPSearchCell::btnFightClick(Ref*) {
    if (getTargetUid().empty()) return;
    if (restOfProtection() <= 0) return fightCallBack(true, 0);
    XLPostConfirm(XLLocal::localized("您当前正在保护时间内，进攻他人将会解除保护。是否继续进攻？"),
                  {this, &XNodePVPSearchCell::fightCallBack}, -1);
}

void XNodePVPSearchCell::fightCallBack(bool yes, int) {
    if (yes) enterBattle();
}
