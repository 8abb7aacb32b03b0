/*
 * Leads the bar from the gathering to the result. Without a stored process, init starts two
 * timers: one ticks each second, the other polls and hands the newest gathering to the map. When
 * time runs out, the quit node asks for the battle, and its answer comes back through
 * startJTBattle. That stops both timers, makes a lane from each list of fights and starts them
 * all. Losses then lower the counts in the two name labels, and once all lanes are over, showEnd
 * opens the result with the data object stored at the start.
 */
#include "game/scene/legion/XNodeJTWaitTime.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/scene/legion/XNodeQuitJTBattle.h"
#include "game/scene/legion/XSceneJT.h"
#include "game/scene/legion/XToolbarJT.h"
#include "game/ui/chat/XNodeJTChatLayer.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/siege/Gathering.h"
#include "game/world/XWorld.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeJTWaitTime)

static constexpr int shortestPollSeconds = 3, warningSeconds = 300;

static XJTManager* legion() { return XJTManager::sharedManager(); }

bool XNodeJTWaitTime::init(XToolbarJT* toolbar) {
    if (!XLXUINode::init()) return false;
    _toolbar = toolbar;
    legion()->setJTWaitTime(this);
    // Stays hidden until the first tick has a time to show.
    getTimeLabel()->setVisible(false);
    // With a process stored there is nothing to count down or to poll: the map starts the battle
    // itself in its ready().
    if (legion()->getBattleProcess()) return true;

    const XCAsObject* gathering = legion()->getJTBattleObj();
    const float rest = gathering ? XUserProfileManager::restTimeWithMills(gathering->getPropertyLongLong("开始时间")) : 0;
    _countdown = XTickedCountdown(static_cast<long long>(rest));
    schedule(&XNodeJTWaitTime::minusTime, 1);
    const int interval = XGlobalDefinition::sharedInstance()->getClientDefinition()->getAllianceTogetherBlank();
    // The defined interval has a lower limit: 10 stays 10, while 0 becomes 3, so a small value
    // can't flood the server.
    schedule(&XNodeJTWaitTime::poll, static_cast<float>(std::max(interval, shortestPollSeconds)));
    return true;
}

// ---------------------------------------------------------------- the gathering

void XNodeJTWaitTime::showGathered(int attackers, int defenders) {
    getLabelNameLeft()->setString(XLLocal::localized_f("%s[已集结%d人]", asText(legion()->getAtkJTName()).c_str(), attackers));
    getLabelNameRight()->setString(XLLocal::localized_f("%s[已集结%d人]", asText(legion()->getDefJTName()).c_str(), defenders));
}

void XNodeJTWaitTime::minusTime(float) {
    // Judged before the tick, while the label shows the seconds after it. At 300 the colour is
    // still green, at 299 it is red.
    const bool isClose = _countdown.getSeconds() < warningSeconds;
    // Hiding the countdown also unschedules this method, so the request goes out from here once.
    // If it brings no battle, the polls ask again.
    if (!_countdown.tick()) {
        hideCountdown();
        return _toolbar->getQuitNode()->btnTestClick(nullptr);
    }
    getTimeLabel()->setVisible(true);
    getTimeLabel()->setColor(isClose ? Color3B{255, 0, 0} : Color3B{78, 255, 0});
    getTimeLabel()->setTime(static_cast<float>(_countdown.getSeconds()));
}

// Runs when the time is out and again when the battle starts, which may also happen with time
// left, as when the map finds a side missing.
void XNodeJTWaitTime::hideCountdown() {
    unschedule(&XNodeJTWaitTime::minusTime);
    setAllVisible({getTimePlate(), getLabelTimeConst(), getTimeLabel()}, false);
}

// What fails is asked again soon. A message would lead him away from the battle when the network is bad for a moment.
void XNodeJTWaitTime::poll(float) {
    XActionDefault* action = createGatheringRequest();
    action->setPostWaitingMessage(false);
    action->setPostErrorMessage(false);
    action->setOnlyOnStage(this);
    action->send(this, &XNodeJTWaitTime::handleRefresh);
}

void XNodeJTWaitTime::handleRefresh(XActionDefault* action) {
    // A poll may still be under way when the battle starts. Its late answer must not send the
    // player home or ask for the battle once more.
    if (_battleStarted) return;
    XCAsObject* gathering = action->getData();
    if (!gathering->getPropertyBool("isSaveAsBattle")) return XWorld::sharedWorld()->replaceScene(XSceneType::Home);
    // The map stores the gathering and seats its players anew, and from there the head counts come
    // back through showGathered.
    _toolbar->getMap()->showGathering(gathering);
    if (_countdown.isOver()) _toolbar->getQuitNode()->btnTestClick(nullptr);  // the battle was refused
}

// ---------------------------------------------------------------- the battle

void XNodeJTWaitTime::startJTBattle(XCAsObject* process) {
    // What stands above the check of _battleStarted happens at each call, what stands below it
    // once. A stored process is kept, whereas the data object is always replaced.
    XWorld::sharedWorld()->playSceneBGM(XSceneType::Battle);
    if (!legion()->getBattleProcess()) legion()->setBattleProcess(process);
    hideCountdown();
    setDataObj(process);
    // The countdown, the polls and the map can each ask for the battle, so more than one answer
    // may arrive. Going on with a second one would add all lanes twice.
    if (std::exchange(_battleStarted, true)) return;

    unschedule(&XNodeJTWaitTime::poll);
    _toolbar->getMap()->hideJTAllGroup();
    _toolbar->showBattle();
    addLanes(process->getPropertyArray("allianceFightProcess"));
    // Without lanes there is no fight whose end could lead to the result, so it opens at once.
    if (_playerList.empty()) showEnd();
    else startLanes();
}

void XNodeJTWaitTime::addLanes(const Array* lanes) {
    for (const Array* lane : objectsOf<Array>(lanes)) {
        std::vector<std::string> fights;
        for (const XCAsObject* entry : objectsOf<XCAsObject>(lane)) {
            // An entry without a process is left out. A lane where this leaves nothing still gets
            // its player, with an empty list.
            if (const String* fight = entry->getPropertyCCStr("fightProcess")) fights.push_back(fight->getText());
        }
        XJTBattlePlayer* player = XJTBattlePlayer::create(this, std::move(fights));
        // The tag is the lane's index, as the size is read before the player is appended: the
        // first lane gets 0, the second 1. Being a child keeps the player alive; the list holds
        // plain pointers.
        addChild(player, 0, static_cast<int>(_playerList.size()));
        _playerList.push_back(player);
    }
}

// A lane that begins looks at the others, so all of them are made or reset before.
void XNodeJTWaitTime::startLanes() {
    legion()->cleanBattleRec();
    // The counts have to be full before the first lane starts, since each lost fight takes one
    // off.
    startBattleCount();
    for (XJTBattlePlayer* lane : _playerList) lane->startNextBattle();
}

// Uses the lanes made at the first start instead of adding new ones. All are reset before
// startLanes sets the counts back to full and starts them.
void XNodeJTWaitTime::replayBattle() {
    _toolbar->getChatLayer()->removeAllChats();
    for (XJTBattlePlayer* lane : _playerList) lane->reset();
    startLanes();
}

void XNodeJTWaitTime::pauseAllPlayer() {
    for (XJTBattlePlayer* lane : _playerList) lane->pauseBattle();
}

void XNodeJTWaitTime::resumeAllPlayer() {
    for (XJTBattlePlayer* lane : _playerList) lane->resumeBattle();
}

void XNodeJTWaitTime::checkEnd() {
    // One lane that still plays holds the result back: with three lanes, nothing happens after the
    // first and the second.
    if (std::ranges::all_of(_playerList, &XJTBattlePlayer::getPlayOver)) showEnd();
}

void XNodeJTWaitTime::showEnd() {
    // A result that is just hiding counts as closed, so a new one may open while it goes.
    if (_result && !_result->isHiding()) return;
    XUIJTBattleResult* result = XUIJTBattleResult::create();
    _result = result;
    result->showByDefaultAnim();
    result->loadData(getDataObj());
}

// ---------------------------------------------------------------- who is left

static void showCount(XLLabelTTF* label, const String* name, int left, int all) {
    // Three left of five give "name[3/5]". The name must not be null, which the callers check.
    label->setString(XLLocal::text_f("%s[%d/%d]", name->getText().c_str(), left, all));
}

void XNodeJTWaitTime::startBattleCount() {
    // Read before the names are checked, so the counts are set even when a name is missing and the
    // labels stay as they are.
    _attackersLeft = legion()->getAtkJTCount();
    _defendersLeft = legion()->getDefJTCount();
    const String *attacker = legion()->getAtkJTNameInBattle(), *defender = legion()->getDefJTNameInBattle();
    if (!attacker || !defender) return;
    showCount(getLabelNameLeft(), attacker, _attackersLeft, _attackersLeft);
    showCount(getLabelNameRight(), defender, _defendersLeft, _defendersLeft);
}

// Lowers the count first and then shows it: from five of five the label goes to [4/5]. Without a
// name, neither label nor count changes.
void XNodeJTWaitTime::minusCountL() {
    if (const String* name = legion()->getAtkJTNameInBattle())
        showCount(getLabelNameLeft(), name, --_attackersLeft, legion()->getAtkJTCount());
}

void XNodeJTWaitTime::minusCountR() {
    if (const String* name = legion()->getDefJTNameInBattle())
        showCount(getLabelNameRight(), name, --_defendersLeft, legion()->getDefJTCount());
}
