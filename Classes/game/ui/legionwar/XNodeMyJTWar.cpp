/*
 * Runs the legion window's page of the war, which shows the state that the server reports and
 * offers the ways on from it. refreshUI and the silent poll send the same request, and both
 * answers end in handleS1, which sets texts, buttons and score and stores the phase in
 * XJTManager_War. showPhase then starts the countdown, and minusTime polls once it has run out,
 * which closes the circle. The buttons send their requests through ask; answers for the live war
 * or its record go to the manager's enterMap.
 */
#include "game/ui/legionwar/XNodeMyJTWar.h"

#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/legion/LegionBattleRequests.h"
#include "game/ui/common/help/XUIAnnounController.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/legionwar/WarFigures.h"
#include "game/ui/legionwar/XUIJTWareHouse_war.h"
#include "game/ui/window/PageContent.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodeMyJTWar)

static constexpr int sloganTag = 100, firstScoreTag = 10, lastScoreTag = 15;

// It is read anew from the manager each time, so it changes as soon as handleS1 has stored an
// answer.
static int phase() { return XJTManager_War::sharedManager()->getDateType(); }

bool XNodeMyJTWar::init() {
    if (!XNodeProfilePage::init()) return false;
    // Nothing that depends on the state is shown before the first answer has told which of it
    // applies.
    setAllVisible({getPkWar(), getMatchWar(), getRequestWar(), getPhaseTime(), getTimeLabel()}, false);
    refreshUI();
    auto* center = XUserProfileNotifCenter::sharedCenter();
    center->addListObserver(this, &XNodeMyJTWar::poll, {center->lostAnswer});
    getXuiNode()->tsetString(sloganTag, XLLocal::localized("为了兄弟为了军团荣誉！"));
    return true;
}

// A player who has closed the window is neither taken to the map nor shown another one.
void XNodeMyJTWar::ask(XActionDefault* action, void (XNodeMyJTWar::*answered)(XActionDefault*)) {
    action->setOnlyOnStage(this);
    action->send(this, answered);
}

// ---------------------------------------------------------------- the state of the war

void XNodeMyJTWar::refreshUI() {
    askForContent(this, XActionDefault::create("AllianceWarUIRequestAction"), &XNodeMyJTWar::handleS1);
}

// Nobody waits for it, least of all under another tab.
void XNodeMyJTWar::poll() {
    // minusTime may call this every second, so a new request waits until the last one has
    // finished. _poll is weak: an action that is already gone counts as finished.
    if (!isVisible() || (_poll && !_poll->isFinished())) return;
    _poll = XActionDefault::create("AllianceWarUIRequestAction");
    _poll->setOnlyOnStage(this);
    _poll->setPostWaitingMessage(false);
    _poll->setPostErrorMessage(false);
    _poll->send(this, [this](XActionDefault* state) {
        // The poll brings the same state as refreshUI would, so the page need not be loaded again
        // for it.
        markOutdated(this, false);
        handleS1(state);
    });
}

void XNodeMyJTWar::handleS1(XActionDefault* state) {
    const XCAsObject* page = objectIn(state, "争霸界面");
    showTexts(page, {{getOneAlliance(), "我方军团名字"}, {getTwoAlliance(), "敌方军团名字"}});
    getMatchWar()->setVisible(page->getPropertyBool("匹配按钮状态"));
    getPkWar()->setVisible(page->getPropertyBool("进入场景按钮状态"));
    getRequestWar()->setVisible(page->getPropertyBool("请愿按钮"));
    getWarLog()->setEnabled(page->getPropertyBool("争霸记录"));

    showScore(page, this);
    // 0 hides the score and 1 shows it. With another value it stays as it was, though showScore
    // has already renewed its numbers.
    if (const int hasScore = page->getPropertyInt("结果"); hasScore == 0 || hasScore == 1) setScoreVisible(hasScore);

    getRequestWarText()->setVisible(page->getPropertyBool("请愿字体"));
    getRequestWarNum()->setVisible(page->getPropertyBool("请愿数量"));
    getRequestWarNum()->setNumber(page->getPropertyInt("请愿人数"));

    // The phase must be stored first, because showPhase reads both the time and the phase back
    // from the manager.
    XJTManager_War::sharedManager()->storePhase(state->getData());
    showPhase(XJTManager_War::sharedManager()->getTime());
}

void XNodeMyJTWar::setScoreVisible(bool visible) {
    setAllVisible(
        {getAtkNumSumLeft(), getAtkNumSumRight(), getAtkNumLeft(), getAtkNumRight(), getStarNumLeft(), getStarNumRight()},
        visible);
    // The layout must have a node for each tag from 10 to 15, as none is tested for null.
    for (int tag = firstScoreTag; tag <= lastScoreTag; ++tag) getXuiNode()->getChildByTag(tag)->setVisible(visible);
}

void XNodeMyJTWar::showPhase(float secondsLeft) {
    _clock.start(getTimeLabel(), secondsLeft);
    if (secondsLeft > 0) getTimeLabel()->scheduleForDelegate(this, &XNodeMyJTWar::minusTime, 1);

    // A battle is shown even with no time left, but a preparation only while its time runs: at 0
    // seconds the battle's clock stays and the preparation's is hidden.
    const bool isRunning = phase() == XJTManager_War::Battle || (phase() == XJTManager_War::Preparation && secondsLeft > 0);
    getTimeLabel()->setVisible(isRunning);
    // The phases are compared by their order, here and in minusTime, so whatever comes after Over
    // counts as over too.
    if (phase() >= XJTManager_War::Over) return getPhaseTime()->setString(XLLocal::localized("战斗结束"));
    getPhaseTime()->setVisible(isRunning);
    if (phase() == XJTManager_War::Battle) getPhaseTime()->setString(XLLocal::localized("战斗期"));
}

// At zero it asks every second, until the server has begun the next phase.
void XNodeMyJTWar::minusTime(float) {
    // The tick that brings the label to 0 still returns true; the polls begin with the next one.
    // They stop when an answer restarts the clock through showPhase, or when the phase has reached
    // Over.
    if (!_clock.tick(getTimeLabel())) {
        if (phase() < XJTManager_War::Over) poll();
    } else if (phase() == XJTManager_War::Preparation) {
        getPhaseTime()->setString(XLLocal::localized("准备期"));
    } else if (phase() == XJTManager_War::Battle) {
        getPhaseTime()->setString(XLLocal::localized("战斗期"));
    }
}

// ---------------------------------------------------------------- before a war

void XNodeMyJTWar::btnRequestWar(Ref*) {
    ask(XActionDefault::create("AllianceRequestWarAction"), &XNodeMyJTWar::handleWarRequest);
    // The button goes at once, without waiting for the answer, so that the petition is not sent
    // twice by a second press.
    getRequestWar()->setVisible(false);
}

void XNodeMyJTWar::handleWarRequest(XActionDefault* petition) {
    getRequestWarNum()->setVisible(!petition->getData()->getPropertyBool("requestStatus"));
}

void XNodeMyJTWar::btnMatchWar(Ref*) {
    XActionDefault* action = XActionDefault::create("AllianceWarMatchAction");
    action->startWaiting(getNodeWaitingContainer());
    ask(action, &XNodeMyJTWar::handleS);
    // A second press must not ask for another match while this one is sought.
    getMatchWar()->setEnabled(false);
}

void XNodeMyJTWar::handleS(XActionDefault* match) {
    const XCAsObject* legions = objectIn(match, "匹配军团");
    showTexts(legions, {{getOneAlliance(), "发起军团名称"}, {getTwoAlliance(), "目标军团名称"}});
    // The way into the war opens at once; the state that refreshUI asks for then decides about all
    // the buttons again.
    getPkWar()->setVisible(true);
    refreshUI();
    const std::string enemy = legions->getPropertyStdStr("目标军团名称");
    XLPostMessage(XLLocal::localized_f("匹配成功,即将和%s军团开始战斗!", enemy.c_str()), true);
}

// ---------------------------------------------------------------- the ways on

void XNodeMyJTWar::btnPKWar(Ref*) { ask(XActionDefault::create<XCRAllianceWarEnterScene>(), &XNodeMyJTWar::handlesWar); }

void XNodeMyJTWar::handlesWar(XActionDefault* war) {
    XJTManager_War::sharedManager()->enterMap(XJTManager_War::Answer::Live, war->getData());
}

void XNodeMyJTWar::btnWarLog(Ref*) { ask(XActionDefault::create<XCRAllianceWarLog>(), &XNodeMyJTWar::handleWarLog); }

void XNodeMyJTWar::handleWarLog(XActionDefault* record) {
    XJTManager_War::sharedManager()->enterMap(XJTManager_War::Answer::Record, record->getData());
}

void XNodeMyJTWar::btnWarPrizeGet(Ref*) {
    ask(XActionDefault::create("AllianceWarUserPrizeShowAction"), &XNodeMyJTWar::handlePrizeGet);
}

void XNodeMyJTWar::handlePrizeGet(XActionDefault* prizes) {
    XUIJTWareHouse_war* warehouse = XUIJTWareHouse_war::create();
    warehouse->showByDefaultAnim();
    warehouse->loadData(objectIn(prizes, "奖励"));
}

void XNodeMyJTWar::btnWarHelpInfo(Ref*) { XUIAnnounController::showHelpAllianceWar(); }
