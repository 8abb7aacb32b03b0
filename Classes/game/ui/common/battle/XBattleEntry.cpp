/*
 * Leads the player into the battle scene, for fights as well as for replays. A fight first asks
 * the gates of its BattleType, then perhaps about soldiers, then packs its target into a
 * Dictionary and calls enter; replays go there directly. Fights that can be taken up again after a
 * question leave their type and target in the shared XBattleEnterManager, from which
 * enterBattleLate or a counter handler restarts them. That manager holds a single fight, so a new
 * one takes the place of the last. The keys written here are the ones that the request builders of
 * BattleType read.
 */
#include "game/ui/common/battle/XBattleEntry.h"

#include "game/model/battle/InstanceRecords.h"
#include "game/model/battle/XCGActivityDefinition.h"
#include "game/model/battle/XCGBattleDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/FormationRecords.h"
#include "game/model/hero/HeroRecords.h"
#include "game/model/user/XCustomProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/purchase/XUIBuyTokenCtrl.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/world/XWindows.h"
#include "service/profile/XCItemsCollection.h"
#include "xlib/scene/XLSceneKd7.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

namespace {

// The values go to the XUIBattleCheckCtrl window as plain numbers, 0 and 1, so their order is part
// of the agreement with it.
enum SoldierCheck : int { NoSoldiers, FewSoldiers };

XCUserProfile* profile() { return XUserProfileManager::sharedManager()->getUserProfile(); }
XBattleEnterManager* pending() { return XBattleEnterManager::sharedBattleManager(); }

// A default argument is evaluated anew at each call, so without a given dictionary each call gets
// its own. Returning it lets calls be nested to add several keys to one dictionary.
Dictionary* withText(const char* key, const std::string& text, Dictionary* data = Dictionary::create()) {
    data->setObject(String::create(text), key);
    return data;
}

Dictionary* withTarget(const std::string& uid, int country, Dictionary* data = Dictionary::create()) {
    return withText("pvpCID", std::to_string(country), withText("pvpUID", uid, data));
}

void showSoldierCheck(SoldierCheck kind) { XWindows::open("XUIBattleCheckCtrl", static_cast<int>(kind)); }

// True means that the window has been opened and the caller has to stop here.
bool asksAboutSoldiers(bool checkSoldiers) {
    if (!checkSoldiers || XBattleEntry::isHeroSoliderMAX()) return false;
    showSoldierCheck(FewSoldiers);
    return true;
}

void keepTarget(int type, const std::string& uid, int country) {
    pending()->setEnterType(type);
    pending()->setUid(uid);
    pending()->setCid(country);
}

void keepData(int type, Dictionary* data) {
    pending()->setEnterType(type);
    pending()->setDict(data);
}

}  // namespace

int XBattleEntry::getPaidAttackPrice(int type) {
    const XGlobalDefinition* settings = XGlobalDefinition::sharedInstance();
    return type == BattleType::Boss ? settings->getActivityDefinition()->getWorldBossPayedGold()
                                    : settings->getBattleDefinition()->getInstancePayedGold();
}

void XBattleEntry::offerPaidAttack(int type, const XLDialogHandler& answered) {
    const char* question = type == BattleType::Boss ? "该BOSS已无剩余攻打次数，是否使用%d元宝强攻？"
                                                    : "该部队已无剩余攻打次数，是否使用%d元宝强攻？";
    XLPostConfirm(XLLocal::localized_f(question, getPaidAttackPrice(type)), answered, -1);
}

int XBattleEntry::getCounterPrice() { return XGlobalDefinition::sharedInstance()->getBattleDefinition()->getReAtkNeedGold(); }

void XBattleEntry::enter(int type, Dictionary* data) {
    // Set before the scene changes, so that whatever is built during the change already sees the
    // new type.
    _enterType = type;
    if (BattleType::of(type).isPushed) XWorld::sharedWorld()->pushScene(XSceneType::Battle, data);
    else XWorld::sharedWorld()->replaceScene(XSceneType::Battle, data);
}

// For a fight that can be started anywhere.
Dictionary* XBattleEntry::createOriginData() {
    XLScene* scene = XLRefrence::sharedRefrence()->getCurScene();
    // Types with returnsToOrigin go back to the scene named here; without a current scene that is
    // Home.
    Dictionary* data = withText("procSID", std::to_string(scene ? scene->getType() : XSceneType::Home));
    auto* map = as<XLSceneKd7>(scene);
    XCustomProfile* campaign = XUserProfileManager::sharedManager()->getCustomProfile();
    // Only the campaign map needs more than its scene type to be restored: the instance that it
    // was showing.
    if (!map || !campaign || map->getType() != XSceneType::Instance) return data;
    XCIInstance *last = nullptr, *current = nullptr, *next = nullptr;
    campaign->getIInstance(map->getLevel(), &last, &current, &next);
    data->setObject(current, "loadIInstance");
    return data;
}

// ---------------------------------------------------------------- fights

bool XBattleEntry::mayEnter(int type, bool checkSoldiers) {
    // The gates come first, and a closed one ends the test, so at most one window or message
    // appears. Fights that can be resumed pass false here and ask about soldiers themselves.
    return !check(BattleType::of(type).gates) && !asksAboutSoldiers(checkSoldiers);
}

void XBattleEntry::enterBattleFromInstance(Dictionary* data, bool checkSoldiers) {
    if (!mayEnter(BattleType::Instance, false)) return;
    // Kept before the question about soldiers, so that enterBattleLate can start the same fight
    // afterwards.
    keepData(BattleType::Instance, data);
    if (!asksAboutSoldiers(checkSoldiers)) enter(BattleType::Instance, data);
}

void XBattleEntry::enterBattleFromBoss(Dictionary* data) {
    if (!mayEnter(BattleType::Boss, false)) return;
    // A boss fight has no question about soldiers, but enterBattleLate, and with it
    // enterPaidAttack, needs the data to start it again.
    keepData(BattleType::Boss, data);
    enter(BattleType::Boss, data);
}

// Starts the kept fight, so one has to have been kept before. Its gates are asked again on the
// way, and a closed one still stops it.
void XBattleEntry::enterPaidAttack() {
    _isPaidAttack = true;
    pending()->enterBattleLate();
    _isPaidAttack = false;  // if no request has taken it, the next fight must not
}

void XBattleEntry::enterBattleFromWorld(const std::string& uid, int country, bool checkSoldiers) {
    if (checkPVP(uid, country) || !mayEnter(BattleType::World, false)) return;
    // The target is kept only if the question interrupts the fight; otherwise it travels in the
    // dictionary alone.
    if (asksAboutSoldiers(checkSoldiers)) return keepTarget(BattleType::World, uid, country);
    enter(BattleType::World, withTarget(uid, country));
}

void XBattleEntry::enterBattleFromYanwu(int rank, bool) {
    if (!mayEnter(BattleType::Yanwu, false)) return;
    Dictionary* data = Dictionary::create();
    data->setObject(box(rank), "yanwuIndex");
    enter(BattleType::Yanwu, data);
}

// The target is kept as soon as the gates are open, because the counter handlers read it from the
// manager and not from arguments.
bool XBattleEntry::mayCounter(int type, const std::string& uid, int country) {
    if (!mayEnter(type, false)) return false;
    keepTarget(type, uid, country);
    return true;
}

void XBattleEntry::enterBattleFromMailCounter(const std::string& mailUid, const std::string& uid, int country,
                                              bool checkSoldiers) {
    if (checkPVP(uid, country) || !mayCounter(BattleType::MailCounter, uid, country)) return;
    // Has to precede both questions, since either answer continues with the mail uid kept here.
    pending()->setMailID(mailUid);
    // The price is not asked yet. When the fight is resumed through enterBattleLate, this method
    // runs again without the soldier check and then reaches the confirmation below.
    if (asksAboutSoldiers(checkSoldiers)) return;
    XLPostConfirm(XLLocal::localized_f("反击需花费%d元宝", getCounterPrice()) + "\n" + XLLocal::localized("是否反击？"),
                  {pending(), &XBattleEnterManager::enterMailCounterLate}, -1);
}

void XBattleEntry::enterBattleFromLordCounter(const std::string& uid, int country, bool checkSoldiers) {
    if (mayCounter(BattleType::LordCounter, uid, country) && !asksAboutSoldiers(checkSoldiers))
        pending()->enterMailCounterLate(true, 0);
}

void XBattleEntry::enterBattleFromShiTuLordCounter(const std::string& uid, int country, bool checkSoldiers) {
    if (mayCounter(BattleType::ShiTuLordCounter, uid, country) && !asksAboutSoldiers(checkSoldiers))
        pending()->enterShiTuMailCounterLate(true, 0);
}

void XBattleEntry::enterBattleFromMineTake(const std::string& mineUid, int panel, bool checkSoldiers) {
    if (!mayEnter(BattleType::Mine, checkSoldiers)) return;
    // Changed only once the fight is certain to be entered, so a refused attempt leaves the
    // previous panel in place. Both kinds of mine share this field.
    _minePanel = panel;
    enter(BattleType::Mine, withText("mineUID", mineUid));
}

void XBattleEntry::enterBattleFromShiTuMineTake(const std::string& mineUid, int panel, bool checkSoldiers) {
    if (!mayEnter(BattleType::ShiTuMine, checkSoldiers)) return;
    _minePanel = panel;
    enter(BattleType::ShiTuMine, withText("mineUID", mineUid));
}

void XBattleEntry::enterBattleFromJT_War(const std::string& uid, int panel, bool checkSoldiers) {
    if (!mayEnter(BattleType::JT_War, checkSoldiers)) return;
    // Shared with enterBattleFromShowAllianceWar, as both kinds return to the same scene.
    _warPanel = panel;
    enter(BattleType::JT_War, withText("pvpUID", uid));
}

void XBattleEntry::enterBattleFromTouCai(const std::string& uid, bool checkSoldiers) {
    if (mayEnter(BattleType::TouCai, checkSoldiers)) enter(BattleType::TouCai, withText("toucaiUID", uid));
}

// ---------------------------------------------------------------- replays

void XBattleEntry::enterBattleFromStrategy(const std::string& troopId, Dictionary* data) {
    // A given dictionary is added to, not copied, so the caller's object carries pveUID
    // afterwards.
    enter(BattleType::Strategy, withText("pveUID", troopId, data ? data : Dictionary::create()));
}

void XBattleEntry::enterBattleFromMail(const std::string& processUid) {
    enter(BattleType::Mail, withText("procUID", processUid, createOriginData()));
}

void XBattleEntry::enterBattleFromShiTuMail(const std::string& processUid) {
    // Gives apprenticeOrigin in place of a scene type, so the way back leads to that window and
    // not to the current scene.
    enter(BattleType::Mail, withText("procUID", processUid, withText("procSID", std::to_string(BattleType::apprenticeOrigin))));
}

void XBattleEntry::enterBattleFromShowAllianceWar(const std::string& processUid, int panel) {
    _warPanel = panel;
    enter(BattleType::ShowAllianceWar, withText("procUID", processUid));
}

void XBattleEntry::enterBattleFromAnyWhereToViewBattle(const std::string& processUid) {
    enter(BattleType::View, withText("procUID", processUid));
}

void XBattleEntry::enterBattleFromJT(const std::string& process) { enter(BattleType::JT, withText("procUID", process)); }

// ---------------------------------------------------------------- gates

BattleType::Gate XBattleEntry::findClosedGate(unsigned gates) {
    // Without a profile there are no tokens, so this gate is closed, whereas the cool-down below
    // then counts as over.
    if (gates & BattleType::Tokens && (!profile() || profile()->getToken() <= 0)) return BattleType::Tokens;
    if (gates & BattleType::CoolDown && profile() && profile()->getIsBattleLocked()) return BattleType::CoolDown;
    // Asked before the soldiers: without heroes in a formation isHeroSoliderZero is true as well,
    // and the player would be told about soldiers when heroes are missing.
    if (gates & BattleType::Formation && isFormationZero()) return BattleType::Formation;
    if (gates & BattleType::Soldiers && isHeroSoliderZero()) return BattleType::Soldiers;
    return BattleType::NoGate;
}

// True means that the fight is stopped, the reverse of mayEnter. The player has then already been
// shown the reason.
bool XBattleEntry::check(unsigned gates) {
    switch (findClosedGate(gates)) {
        case BattleType::NoGate: return false;
        case BattleType::Tokens: pending()->showISBuyToken(); break;
        case BattleType::CoolDown: XUICoolingTimeController::create(CoolDown::Battle)->showByDefaultAnim(); break;
        case BattleType::Formation: XLPostMessage(XLLocal::localized("阵法没有武将，请先上阵武将"), true); break;
        case BattleType::Soldiers: showSoldierCheck(NoSoldiers); break;
    }
    return true;
}

bool XBattleEntry::checkPVP(const std::string& uid, int) {
    // Without a profile no captive can be found, and the target is let through to the gates.
    if (!profile() || !profile()->getPSlaves()->getItemByUID(uid)) return false;
    XLPostMessage(XLLocal::localized("不可攻击自己的俘虏"), true);
    return true;
}

// Gathers the heroes of the enabled formations. Without a profile the array is empty and not null,
// so callers can loop over it directly.
Array* XBattleEntry::getHeros() {
    Array* heroes = Array::create();
    if (!profile()) return heroes;
    for (Ref* item : *profile()->getPFormations()->getSource()) {
        const auto* formation = as<XCPFormation>(item);
        if (!formation || !formation->getIsEnable() || !formation->getHeros()) continue;
        for (Ref* uid : *formation->getHeros()) heroes->addObject(as<XCPHero>(profile()->getPHeros()->getItemByUID(asText(uid))));
    }
    return heroes;
}

bool XBattleEntry::isHeroSoliderZero() {
    // One employed hero with soldiers is enough to make this false. For an empty list none_of is
    // true, so no heroes count as no soldiers.
    return std::ranges::none_of(*getHeros(), [](Ref* item) {
        const auto* hero = static_cast<XCPHero*>(item);
        return hero->getIsEmploied() && hero->getSoldier() != 0;
    });
}

bool XBattleEntry::isSlaveMax() { return profile() && profile()->getPSlaves()->count() == profile()->getSlaveNum(); }

// ---------------------------------------------------------------- the fight that waits

void XBattleEnterManager::enterBattleLate() {
    XBattleEntry::setEnterType(getEnterType());
    // The soldier check is off in these calls, or the question that interrupted the fight would
    // come up again. The gates are still asked, since tokens or the cool-down may have changed
    // meanwhile. Types without a case are not started from here.
    switch (getEnterType()) {
        case BattleType::Instance: return XBattleEntry::enterBattleFromInstance(getDict(), false);
        case BattleType::World: return XBattleEntry::enterBattleFromWorld(getUid(), getCid(), false);
        case BattleType::MailCounter: return XBattleEntry::enterBattleFromMailCounter(getMailID(), getUid(), getCid(), false);
        case BattleType::LordCounter: return XBattleEntry::enterBattleFromLordCounter(getUid(), getCid(), false);
        case BattleType::Boss: return XBattleEntry::enterBattleFromBoss(getDict());
        case BattleType::ShiTuLordCounter: return XBattleEntry::enterBattleFromShiTuLordCounter(getUid(), getCid(), false);
    }
}

void XBattleEnterManager::enterMailCounterLate(bool yes, int tag) {
    // The answer is tested first, so a refusal never reaches the gold check.
    if (yes && XGamePayUtil::sharedUtil()->isGoldEnough(XBattleEntry::getCounterPrice(), true))
        enterShiTuMailCounterLate(yes, tag);
}

void XBattleEnterManager::enterShiTuMailCounterLate(bool yes, int) {
    if (!yes) return;
    // The origin is taken now, when the fight is really entered, and not when the question was
    // asked. The type comes from the manager, which lets this one step serve the counter-attacks
    // from mails, from lords and for apprentices.
    Dictionary* data = withTarget(getUid(), getCid(), XBattleEntry::createOriginData());
    XBattleEntry::enter(getEnterType(), withText("PVPMAILID", getMailID(), data));
}

void XBattleEnterManager::showISBuyToken() {
    XLPostConfirm(XLLocal::localized("军令不足是否购买?"), {this, &XBattleEnterManager::confirm}, -1);
}

void XBattleEnterManager::confirm(bool yes, int) {
    // Only opens the purchase; the fight that lacked tokens is not resumed from here.
    if (yes) XUIBuyTokenCtrl::create()->showByDefaultAnim();
}
