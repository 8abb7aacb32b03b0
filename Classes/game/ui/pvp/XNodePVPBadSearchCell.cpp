/*
 * Shows one enemy in a list and lets the player take him off it or attack him. Removal is one
 * request, after which the owning window loads its list again. An attack takes two requests of the
 * same kind: the first only asks for the price, and after the player's consent and the battle
 * checks the second pays and leads into the battle. Each step starts the next from its callback,
 * so none may be skipped.
 */
#include "game/ui/pvp/XNodePVPBadSearchCell.h"

#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/pvp/XUIPVPBadSearchControll.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/layout/XLXUIReader.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodePVPBadSearchCell)

bool XNodePVPBadSearchCell::init(XCAsObject* enemy) {
    XLNode* layout = XLXUIReader::sharedReader()->createNodeFromName("world_cell_bad", this);
    // Must come first: it stores the layout and the enemy's data, which getStatus and showName
    // read below.
    if (!initWithLayout(layout, enemy)) return false;
    layout->tsetString(State, getStateName(getStatus("status")));
    showName(Master, "teacherName");

    const auto colorBy = [&](Label label, const char* key) {
        layout->tsetColor(label, XUILogicManager::getColor(getStatus(key)));
    };
    colorBy(Name, "status");
    colorBy(State, "status");
    // Without a lord or a master the label says that there is none, and it keeps the layout's
    // color.
    if (enemy->getPropertyStr("lordName")) colorBy(Lord, "lordStatus");
    if (enemy->getPropertyStr("teacherName")) colorBy(Master, "teacherStatus");
    return true;
}

void XNodePVPBadSearchCell::setOwnerCtrl(XUIPVPBadSearchControll* window) { _ownerCtrl = window; }

std::string XNodePVPBadSearchCell::getStateName(int status) {
    return XUILogicManager::getStateName(status, XGameConfig::sharedConfig()->getLang() == "en");
}

// ---------------------------------------------------------------- forgiving

void XNodePVPBadSearchCell::btnRemoveClick(Ref*) {
    if (getTargetUid().empty()) return;
    auto* action = XActionDefault::create<XCRSearchPVPBadTarget>();
    // Minus one asks for the enemy to be taken off.
    action->request()->setAddBad(-1);
    action->request()->setUid(getTargetUid());
    action->send(this, &XNodePVPBadSearchCell::handleCheckS);
}

void XNodePVPBadSearchCell::handleCheckS(XActionDefault*) {
    // The window is held weakly and may be gone or closing when the answer arrives; then there is
    // no list to renew.
    if (_ownerCtrl && !_ownerCtrl->isHiding()) _ownerCtrl->refesh(0);
}

// ---------------------------------------------------------------- attacking

static XActionDefault* createPaidAttack(const std::string& uid, bool pays) {
    auto* action = XActionDefault::create<XCRSearchPVPBadGold>();
    action->request()->setUid(uid);
    // False asks for the terms, true spends the gold.
    action->request()->setIsBeat(pays);
    return action;
}

void XNodePVPBadSearchCell::btnFightClick(Ref*) {
    if (getTargetUid().empty()) return;
    XActionDefault* action = createPaidAttack(getTargetUid(), false);
    action->setOnlyOnStage(this);
    action->send(this, &XNodePVPBadSearchCell::handleS);
}

void XNodePVPBadSearchCell::handleS(XActionDefault* price) {
    const XCAsObject* terms = price->getData();
    // Tests for the property itself, because a price of 0 could not be told from a missing one by
    // its number.
    if (!terms->hasProperty("需要消耗的元宝数")) return;
    const int gold = terms->getPropertyInt("需要消耗的元宝数");
    std::string question;
    if (terms->getPropertyBool("自己是否在保护时间内"))
        question = XLLocal::localized("您当前正在保护时间内，进攻他人将会解除保护。");
    // Appended, not assigned: if both sides are protected, the warning about the player's own
    // protection comes first and the question about the price follows.
    question += terms->getPropertyBool("对方是否在保护时间内")
                    ? XLLocal::localized_f("对方当前正在保护时间内，是否消耗%d元宝无视保护时间，强制攻击玩家?", gold)
                    : XLLocal::localized_f("是否消耗%d元宝攻击玩家?", gold);
    XLPostConfirm(question, {this, &XNodePVPBadSearchCell::searchCallBack}, -1);
}

void XNodePVPBadSearchCell::searchCallBack(bool yes, int) { fightCallBack(yes, 0); }

// The gates are asked first, so that no gold goes for a fight that cannot start.
void XNodePVPBadSearchCell::fightCallBack(bool yes, int) {
    // Both checks return true when something stands in the way. The second is asked only if the
    // first finds nothing, and neither after a no.
    if (!yes || XBattleEntry::checkPVP(getTargetUid(), getTargetCountry()) || XBattleEntry::check()) return;
    createPaidAttack(getTargetUid(), true)->send(this, &XNodePVPBadSearchCell::handleSS);
}

void XNodePVPBadSearchCell::handleSS(XActionDefault*) { enterBattle(); }
