/*
 * Sells the player a bonus, against prestige or gold. Both buttons lead to one request that
 * differs only in its type, and the answer becomes a passing label with the price paid or the
 * failure. A success also updates the player's entry on the siege map, if that is still the scene.
 */
#include "game/ui/siege/XNodeJTBattleInspire.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/ui/siege/Gathering.h"
#include "game/world/SiegeScene.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLScreen.h"

XL_REGISTER(XNodeJTBattleInspire)

static const XCGAllianceDefinition* rules() { return XGlobalDefinition::sharedInstance()->getAllianceDefinition(); }

bool XNodeJTBattleInspire::init() {
    if (!XNodeProfilePage::init()) return false;
    profileChanged();
    return true;
}

void XNodeJTBattleInspire::profileChanged() {
    getLabelPrestige()->setNumber(rules()->getAllianceBuffPrestigeNeed());
    getLabelGold()->setNumber(rules()->getAllianceBuffGoldNeed());
}

void XNodeJTBattleInspire::btnWeiWangClick(Ref*) { inspire(Payment::Prestige); }

void XNodeJTBattleInspire::btnGoldClick(Ref*) { inspire(Payment::Gold); }

void XNodeJTBattleInspire::inspire(Payment payment) {
    auto* action = XActionDefault::create<XCRAllianceAddBuff>();
    action->request()->setType(payment == Payment::Gold ? rules()->getAllianceBuffTypeGold()
                                                        : rules()->getAllianceBuffTypePrestige());
    action->setOnlyOnStage(this);
    // Captures the payment alone, as the outcome is shown by a static method that needs no node.
    action->send(this, [payment](XActionDefault* answered) {
        // The price arrives as a negative gain: a gain of -50 gold is shown as 50.
        const int cost = -answered->getGain(payment == Payment::Gold ? "gold" : "prestige");
        showOutcome(answered->getData()->getPropertyAsObj("玩家信息"), payment, cost);
    });
}

void XNodeJTBattleInspire::showOutcome(const XCAsObject* entry, Payment payment, int cost) {
    // An answer without the player's entry means that the attempt failed, and the label turns
    // grey.
    XWq3PopUpLabel* label = XWq3PopUpLabel::create(!entry                     ? XLLocal::localized("鼓舞失败")
                                                   : payment == Payment::Gold ? XLLocal::localized_f("鼓舞成功,元宝-%d", cost)
                                                                              : XLLocal::localized_f("鼓舞成功,威望-%d", cost));
    if (label && !entry) label->setGrayProgram();
    if (label) label->startHideAnimation(nullptr, XL_HCENTER_VCENTER);
    if (SiegeScene* map = SiegeScene::current(); map && entry) map->refreshCtrlByName(entry);
}
