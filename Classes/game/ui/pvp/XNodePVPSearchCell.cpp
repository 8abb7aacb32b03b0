/*
 * Builds the cell of one found lord and runs its two buttons. Both stop at once when the target
 * has no uid. Otherwise the player may be asked first, and the callback with his answer carries
 * on: spying checks the gold and sends a request whose answer goes to playSpying, attacking goes
 * to enterBattle.
 */
#include "game/ui/pvp/XNodePVPSearchCell.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/common/battle/Spying.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/pvp/Protection.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodePVPSearchCell)

bool XNodePVPSearchCell::init(XCAsObject* target) {
    const bool hasMasters = XGlobalDefinition::sharedInstance()->getShiTuDefinition()->getShiTuIsOpen();
    XLNode* layout = XLXUIReader::sharedReader()->createNodeFromName(hasMasters ? "world_cell_shitu" : "world_cell", this);
    // Fails on a null layout or target, so the lines below can use both.
    if (!initWithLayout(layout, target)) return false;
    layout->tsetString(State, XUILogicManager::getStateName(getStatus("status")));
    if (hasMasters) showName(Master, "teacherName");
    return true;
}

// ---------------------------------------------------------------- spying

void XNodePVPSearchCell::btnCheckClick(Ref*) {
    if (getTargetUid().empty()) return;
    confirmSpying({this, &XNodePVPSearchCell::searchCallBack});
}

void XNodePVPSearchCell::searchCallBack(bool yes, int) {
    // The gold is looked at only after a yes, and too little of it ends the matter before a
    // request is made.
    if (!yes || !XGamePayUtil::sharedUtil()->isGoldEnough(spyPrice(), true)) return;
    createSpying(getTargetUid())->send(this, &XNodePVPSearchCell::handleCheckS);
}

void XNodePVPSearchCell::handleCheckS(XActionDefault* action) { playSpying(this, action); }

// ---------------------------------------------------------------- attacking

void XNodePVPSearchCell::btnFightClick(Ref*) {
    if (getTargetUid().empty()) return;
    // Without protection there is nothing to give up, so the question is skipped and its yes is
    // passed on directly. An override of fightCallBack thus sees both paths.
    if (restOfProtection() <= 0) return fightCallBack(true, 0);
    XLPostConfirm(XLLocal::localized("您当前正在保护时间内，进攻他人将会解除保护。是否继续进攻？"),
                  {this, &XNodePVPSearchCell::fightCallBack}, -1);
}

void XNodePVPSearchCell::fightCallBack(bool yes, int) {
    if (yes) enterBattle();
}
