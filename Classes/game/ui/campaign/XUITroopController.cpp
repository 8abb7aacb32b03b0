/*
 * Shows one troop of the campaign with the attacks left, and carries out the ways to fight it.
 * refreshData works out whether the troop was beaten before, and refreshUI reads that result, so
 * refreshData must run first. A timer asks the server for the attacks left, and its answer redraws
 * the window. An attack is either entered as a battle to be watched, or sent as a request whose
 * answer is shown as gains. That answer closes the window, unless it says that no attacks are
 * left, in which case a paid one is offered.
 */
#include "game/ui/campaign/XUITroopController.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCustomProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/ui/campaign/FightData.h"
#include "game/ui/campaign/XUIRaidersController.h"
#include "game/ui/common/battle/Gains.h"
#include "game/ui/common/battle/TroopCaptions.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/item/ChanceWord.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/picture/CellParts.h"

XL_REGISTER(XUITroopController)

static constexpr int headTag = 1, nameTag = 2, levelTag = 3, kindTag = 4, exploitsTag = 6, chanceTag = 8, dialogTag = 9;
static constexpr int watchTag = 10, watchCaptionTag = 11, noteTag = 15, oneKeyTag = 200;
static constexpr int framePicture = 524;
static constexpr float pollSeconds = 10;

static const XCGBattleDefinition* rules() { return XGlobalDefinition::sharedInstance()->getBattleDefinition(); }
static XCustomProfile* campaign() { return XUserProfileManager::sharedManager()->getCustomProfile(); }

// Without a custom profile there is no window. The choice of watching is read from that profile,
// where buttonWatchClicked writes it, so it carries over from one troop's window to the next.
bool XUITroopController::init() {
    if (!XUIPanelContoller::init() || !campaign()) return false;
    _watchBattle = campaign()->getWatchBattle();
    // A layer behind the panel would catch the tap beside it, so the screen darkens by itself.
    setAutoFadeBackground(true);
    setBoundaryTouchRemoveSelf(true);
    return true;
}

// ---------------------------------------------------------------- what it shows

void XUITroopController::viewDidLoad() {
    // The frame is added here and not in refreshUI, which runs again after an answer of the server
    // and would pile one frame on another.
    XLGraph* frame = commonPicture(framePicture);
    frame->setAnchorPoint(XL_LEFT_BOTTOM);
    getXuiNode()->tgetXLGraph(headTag)->addChild(frame);
    refreshData();
    refreshUI();
    // Comes after refreshUI, because it blanks the number that refreshUI has just written. The
    // first request goes out at once, and the timer repeats it.
    requestStart(0);
    schedule(&XUITroopController::requestStart, pollSeconds);
}

void XUITroopController::refreshData() {
    const std::string& lastBeaten = getProfile()->getTroopChallenge();
    // The order of the campaign decides. If the last beaten troop has index 5, a troop at 5 or
    // lower may be fought unwatched, and one at 6 may not. While nothing is beaten the id is empty
    // and the result is false.
    _canSelectedWatch = !lastBeaten.empty() && campaign()->getITroopIndex(getITroop()) <= campaign()->getITroopIndex(lastBeaten);
}

static const char* kindOf(const XCITroop* troop) {
    // The types are values of the game definition, read at run time, so they are compared one by
    // one. A type that is none of the three is shown as unknown.
    if (troop->getType() == rules()->getTroopTypeEquip()) return "（精英部队）";
    if (troop->getType() == rules()->getTroopTypeHero()) return "（主将部队）";
    return troop->getType() == rules()->getTroopTypeNormal() ? "（普通部队）" : "（未知）";
}

void XUITroopController::refreshUI() {
    XCITroop* troop = getITroop();
    const XLNode* layout = getXuiNode();
    getButtonWatch()->setSelected(_watchBattle);
    showTroopHead(layout->tgetXLGraph(headTag), troop);
    layout->tgetXLLabelTTF(nameTag)->setString(troop->getName());
    layout->tgetXLLabelTTF(levelTag)->setString(XLLocal::localized_f("%d级", troop->getLevel()));
    layout->tgetXLLabelTTF(kindTag)->setString(XLLocal::localized(kindOf(troop)));
    // A negative limit, such as -1, is shown as unlimited. Otherwise the number is the count from
    // the last answer, and a count of -2 would read 0.
    getLabelNumber()->setString(troop->getAttackTimes() < 0 ? XLLocal::localized("无限")
                                                            : std::to_string(std::max(_timesLeft, 0)));
    layout->tgetXLLabelTTF(exploitsTag)->setNumber(troop->getExpolit());
    showTroopDrop(getLabelEquip(), layout->tgetXLLabelTTF(chanceTag), troop, chanceWord<double>(troop->getOdds()));
    layout->tgetXLLabelTTF(dialogTag)->setString(troop->getDialog());
    layout->tgetXLLabelTTF(noteTag)->setString("");

    layout->getChildByTag(watchTag)->setVisible(_canSelectedWatch);
    layout->getChildByTag(watchCaptionTag)->setVisible(_canSelectedWatch);
    // The one key needs both a troop that was beaten before and the switch in the game definition.
    layout->getChildByTag(oneKeyTag)->setVisible(_canSelectedWatch && rules()->getIsOpenOneKey());
}

void XUITroopController::requestStart(float) {
    // getAttackTimes is the troop's limit, while _timesLeft is what remains of it. A troop with no
    // limit, or a limit of 0, has nothing to ask for.
    if (getITroop()->getAttackTimes() < 1) return;
    // Stays blank until refreshUI writes it again, which requestSuccessed sees to.
    getLabelNumber()->setString("");
    auto* action = XActionDefault::create<XCRInstanceTimes>();
    action->request()->setTargetPVEId(getITroop()->getId());
    action->request()->setRefreshTroop(100);
    // The timer repeats this request, so a lost connection could otherwise bring up the same
    // message every ten seconds.
    action->setPostErrorMessage(false);
    action->setOnlyOnStage(this);
    action->startWaiting(getNodeWaitingContainer());
    XLNodeUtil::scaleToSize(action->getWaitingNode(), {16, 16}, true);
    action->send(this, &XUITroopController::requestSuccessed);
}

void XUITroopController::requestSuccessed(XActionDefault* action) {
    // An answer without the count leaves the previous one standing.
    if (action->getData()->hasProperty("times")) _timesLeft = action->getData()->getPropertyInt("times");
    refreshUI();
}

void XUITroopController::buttonWatchClicked(Ref*) {
    _watchBattle = getButtonWatch()->isSelected();
    if (campaign()) campaign()->setWatchBattle(_watchBattle);
}

void XUITroopController::buttonRaiders(Ref*) {
    // The game definition chooses between going straight to a raider's battle and opening the list
    // of raiders first.
    if (rules()->getIsRaiderShow()) return watchRaider(getITroop(), 0);
    XUIRaidersController* raiders = XUIRaidersController::create();
    raiders->setITroop(getITroop());
    raiders->showByDefaultAnim();
}

// ---------------------------------------------------------------- one attack

// Here the cool-down comes before the tokens.
bool XUITroopController::mayAttack() const { return !XBattleEntry::check(BattleType::CoolDown) && !XBattleEntry::check(); }

void XUITroopController::buttonAttackClicked(Ref*) {
    if (!mayAttack()) return;
    // A troop not beaten before is fought in view, whatever the switch for watching says.
    if (_watchBattle || !_canSelectedWatch)
        return XBattleEntry::enterBattleFromInstance(createAttackData(getITroop(), _canSelectedWatch), true);
    // Noted before the request, so that boxes won can be told from those already held. A paid
    // attack uses the same note, since startBattleActionComfirm takes no new one.
    _boxesBefore = Dictionary::create();
    Gains::noteBoxes(_boxesBefore);
    startBattleAction(false);
}

void XUITroopController::startBattleAction(bool paysGold) {
    auto* action = XActionDefault::create<XCRInstanceBattle>();
    action->request()->setTargetPVEId(getITroop()->getId());
    action->request()->setIsShow(false);
    action->request()->setIsPVEGold(paysGold);
    action->send(this, &XUITroopController::instanceBattleActionSuccessed);
}

void XUITroopController::startBattleActionComfirm(bool yes) {
    if (yes && XGamePayUtil::sharedUtil()->isGoldEnough(XBattleEntry::getPaidAttackPrice(BattleType::Instance), true))
        startBattleAction(true);
}

const XCPBattle* XUITroopController::findPBattleByTroopID(const std::string& troopId) const {
    const XCItemsCollection* battles = getProfile()->getPBattlePVEs();
    // Searches from the end, so that of several battles with the same troop the last in the
    // collection is found.
    for (int i = battles->count() - 1; i >= 0; --i) {
        const auto* battle = as<XCPBattle>(battles->getItemAtIndex(i));
        if (battle && battle->getTroopId() == troopId) return battle;
    }
    XLPostMessage("battle not found. troop ID = " + troopId);
    return nullptr;
}

void XUITroopController::instanceBattleActionSuccessed(XActionDefault* action) {
    const XCAsObject* answer = action->getData();
    // With no attacks left nothing was fought, so the window stays open and the player may pay. If
    // he agrees, the same request is sent again with gold, and its answer comes back here. An
    // answer without this property counts as a battle fought.
    if (answer->hasProperty("atkTimes") && answer->getPropertyInt("atkTimes") < 1) {
        return XBattleEntry::offerPaidAttack(BattleType::Instance, {this, &XUITroopController::startBattleActionComfirm});
    }
    const XCPBattle* battle = findPBattleByTroopID(getITroop()->getId());
    if (battle && battle->getResult() == rules()->getResultWin()) {
        Gains gains(XLLocal::localized("战斗胜利"));
        gains.addExploits(action->getGain("exploits"));
        gains.addItems(action->getItemsAdd());
        gains.addBoxes(_boxesBefore);
        gains.show();
    } else if (battle) {
        Gains::showNoWin(battle->getResult());
    }
    hide();
}

// ---------------------------------------------------------------- many by one key

void XUITroopController::buttonOnekey(Ref*) {
    if (!mayAttack()) return;
    XLPostConfirm(
        XLLocal::localized_f("是否使用%d元宝进行一键攻击？\n\n"
                             "一键攻击最多可以连续攻击10次副本，战斗过程中会自动扣除粮草和元宝补充兵力和消除战斗冷却时间。",
                             rules()->getOneKeyGold()),
        {this, &XUITroopController::onekeyBattleActionComfirm}, -1);
}

void XUITroopController::onekeyBattleActionComfirm(bool yes) {
    if (!yes) return;
    auto* action = XActionDefault::create<XCROneKeyBattlePVELogicBasic>();
    action->request()->setTargetPVEId(getITroop()->getId());
    action->request()->setIsShow(false);
    action->send(this, &XUITroopController::loadData);
}

void XUITroopController::loadData(XActionDefault* action) {
    const XCAsObject* report = action->getData();
    // Serves only to make sure that a battle was recorded. The gains come from the report itself,
    // which is why no boxes are noted before a series.
    if (findPBattleByTroopID(getITroop()->getId())) {
        Gains gains;
        gains.addSeries(report);
        gains.addCostsOfSeries(report);
        gains.addCount("%d颗珍珠已发送到您的邮箱", report->getPropertyInt("获得珍珠"));
        gains.show(report->getPropertyStdStr("一键副本记录错误"));
    }
    hide();
}
