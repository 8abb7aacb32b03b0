// The run through a floor: the part of XNodeBaizhanBattle that fights.
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/ui/common/battle/Gains.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/time/XUICoolingTimeController.h"
#include "game/ui/tower/XNodeBaizhanBattle.h"
#include "game/ui/window/PageContent.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLScreen.h"
#include "xlib/world/XLWorld.h"

void XNodeBaizhanBattle::buttonStartClicked(Ref*) {
    // A run starts only from Idle, so a second tap during a fight or the win animation does
    // nothing. A locked tower shows its cooldown window instead, and a true result of the entry
    // check also ends the attempt.
    if (_state != State::Idle) return;
    if (getProfile()->getTowerLocked()) return XUICoolingTimeController::create(CoolDown::Tower)->showByDefaultAnim();
    if (XBattleEntry::check(BattleType::armyGates)) return;
    resetUnits();
    fightStart();
    XWq3PopUpLabel::rise(XLLocal::localized("开始闯塔"), this);
    XSoundEngine::playEffect("yx_zhengbing.mp3");
}

void XNodeBaizhanBattle::fightStart() {
    constexpr float secondsOfAFight = 3;
    // The state is set before the refresh so that the view is drawn as fighting. The request
    // follows 3 seconds later, and each further troop comes through here again.
    _state = State::Fighting;
    refreshUI();
    scheduleOnce(&XNodeBaizhanBattle::battleRequest, secondsOfAFight);
}

void XNodeBaizhanBattle::endRun() {
    // Back in Idle, the start button works again and closing no longer asks.
    _state = State::Idle;
    refreshUI();
}

// ---------------------------------------------------------------- one fight

void XNodeBaizhanBattle::battleRequest(float) {
    // The window may have been closed during the 3 seconds of waiting, and then no fight is asked
    // for.
    if (isClosed()) return;
    const XCItemSpec* troop = getCurTroop();
    // Without a troop there is no target to send, so the run ends here and does not stay stuck in
    // Fighting.
    if (!troop) {
        endRun();
        return XLPostMessage("troop not found??");
    }
    auto* action = XActionDefault::create<XCRTowerBattle>();
    action->request()->setTowerFloor(_floor);
    action->request()->setTroopIndex(_troopIndex);
    action->request()->setTargetPVEId(troop->getId());
    action->setPostWaitingMessage(false);
    // Counted just before sending, because showGains finds the crystals won by comparing with
    // this.
    _crystals = countCrystals();
    action->sendForOutcome(this, &XNodeBaizhanBattle::battleRequestSuccessed);
}

XNodeBaizhanBattle::Crystals XNodeBaizhanBattle::countCrystals() const {
    return {getProfile()->getPurpleCrystalNum(), getProfile()->getOrangeCrystalNum()};
}

static XCPBattleTower* getBattleWithAction(const XActionDefault* action) {
    // Searches the added records before the updated ones, and each list from its end. With 3
    // records the index runs 2, 1, 0. A null or empty list is passed over, and null is returned if
    // no battle turns up.
    for (const Array* records : {action->getItemsAdd(), action->getItemsUpdate()}) {
        for (int i = records ? records->count() : 0; i-- > 0;) {
            if (auto* battle = records->at<XCPBattleTower>(i)) return battle;
        }
    }
    return nullptr;
}

void XNodeBaizhanBattle::battleRequestSuccessed(XActionDefault* action) {
    // Called for failed requests too, despite the name, and these just end the run.
    if (!action->isSuccessed()) return endRun();
    XCPBattleTower* battle = getBattleWithAction(action);
    _units[_troopIndex]->setBattle(battle);
    // Goes back to Idle before the result is looked at, so every early return below leaves a
    // finished run. A win sets the state again in fightNext.
    endRun();
    if (!battle) return XLPostMessage("response not found battle?");
    if (battle->getResult() != XGlobalDefinition::sharedInstance()->getBattleDefinition()->getResultWin())
        return Gains::showNoWin(battle->getResult());
    showGains(action);
    // The gains are shown even if the window has been closed meanwhile, but no further fight
    // begins.
    if (!isClosed()) fightNext();
}

void XNodeBaizhanBattle::showGains(XActionDefault* action) const {
    const XCAsObject* data = action->getData();
    Gains gains(XLLocal::localized("战斗胜利"));
    gains.addItems(action->getItemsAdd());
    const Crystals now = countCrystals();
    // The gain is the difference from the count before the fight: 5 before and 8 now give 3.
    // Should the number have fallen, it is held at 0.
    gains.addCount("获得%d个紫水晶", std::max(now.purple - _crystals.purple, 0));
    gains.addCount("获得%d个橙水晶", std::max(now.orange - _crystals.orange, 0));
    gains.addNames(textAt(data->getPropertyStdStr("掉落天赋"), '@', 0), '&');
    gains.addName("获得%s", data->getPropertyStdStr("掉落天赋洗练道具"));
    gains.addName("获得%s", data->getPropertyStdStr("掉落天赋洗练锁"));
    gains.show(data->getPropertyStdStr("天赋超过警告上限"));
}

// ---------------------------------------------------------------- after a win

void XNodeBaizhanBattle::fightNext() {
    // The index moves on before the test. With 3 units, wins at index 0 and 1 start another fight,
    // and a win at index 2 makes it 3 and the floor is done.
    if (++_troopIndex < std::ssize(_units)) return fightStart();
    _state = State::Celebrating;
    refreshUI();
    // The next level is entered by the last step of the animation, so that the seal is seen to its
    // end first.
    startWinAnim(Call::create([this] { enterNextLevel(); }));
}

void XNodeBaizhanBattle::startWinAnim(FiniteAction* then) {
    XLGraph* seal = getGraphWin();
    // Steps left from an earlier animation would pull at the seal together with the new ones.
    seal->stopAllActions();
    seal->setScale(10);
    seal->setOpacity(255);
    // The start point is converted into the space of the seal's parent, in which its position is
    // measured.
    seal->setPosition(seal->getParent()->convertToNodeSpace(_screenOutBottomHalfPos));

    // The seal flies home in 0.3 seconds while shrinking from 10 to 1, rocks for 5 times 0.2,
    // pulses for 0.4 and rests for 0.75. It is hidden, and the given action runs, after 2.45
    // seconds.
    std::vector<FiniteAction*> steps{Show::create(), Parallel::create(MoveTo::create(0.3f, _winHome), ScaleTo::create(0.3f, 1))};
    for (float degrees : {10.0f, -10.0f, 10.0f, -10.0f, 0.0f}) steps.push_back(RotateTo::create(0.2f, degrees));
    steps.insert(steps.end(), {Parallel::create(ScaleTo::create(0.2f, 1.1f), FadeTo::create(0.2f, 153)),
                               Parallel::create(ScaleTo::create(0.2f, 1), FadeTo::create(0.2f, 255)), Delay::create(0.75f),
                               Hide::create(), then});
    seal->runAction(Sequence::create(steps));
}

// ---------------------------------------------------------------- closing

// Being off stage does not tell: so is the window below a replay.
bool XNodeBaizhanBattle::isClosed() const { return !openViewOf(getParent()); }

void XNodeBaizhanBattle::askToClose(std::function<void()> close) {
    // Only a fight under way needs the question. In Idle and during the win animation the window
    // closes at once.
    if (_state != State::Fighting) return close();
    // Kept in a member because the answer arrives later, through comfimCallback.
    _close = std::move(close);
    XLPostConfirm(XLLocal::localized("正在闯塔中，退出将需要重新闯塔，确定退出？"), {this, &XNodeBaizhanBattle::comfimCallback},
                  -1);
}

void XNodeBaizhanBattle::comfimCallback(bool confirmed, int) {
    // A refusal needs no further step, since the run was not paused while the question was open.
    if (confirmed) _close();
}
