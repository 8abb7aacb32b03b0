/*
 * Drives the background requests of a running game from timers. One timer ticks each second and
 * looks in the profile for cool-downs and trainings that have run out, and for a return to the
 * foreground; five more run at intervals taken from the settings. They all send through
 * startAction, which pauses every timer of this object until the outcome is there. The pause is
 * counted, because one tick can send several requests.
 */
#include "game/request/session/XUserScheduler.h"

#include "engine/time/Scheduler.h"
#include "game/model/definition/XCGClientDefinition.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/HeroRecords.h"
#include "game/model/hero/XCGHeroDefinition.h"
#include "game/model/user/CoolDowns.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/chat/ChatRequests.h"
#include "game/request/hero/HeroRequests.h"
#include "game/request/mail/MailRequests.h"
#include "game/request/session/AfterLoginActions.h"
#include "game/request/session/SessionRequests.h"
#include "game/world/XWorld.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLTimeUtil.h"
#include "xlib/world/XLRefrence.h"

#include <SDL_log.h>

XL_REGISTER(XUserScheduler)

namespace {

// A setting of 0 would otherwise make a timer fire without a break: 0 becomes 3, while 60 stays
// 60.
constexpr int shortestInterval = 3;  // seconds, whatever the server wants

// A rest of exactly 0 counts as passed.
bool hasPassed(long long serverMillis) { return XUserProfileManager::restTimeWithMills(serverMillis) <= 0; }

bool isTrue(Ref* value) {
    auto* flag = as<NumberBox<bool>>(value);
    return flag && flag->getValue();
}

// Locked, though its time is over: the server has not settled it yet.
bool hasRunOut(const XCUserProfile* profile, const CoolDown& coolDown) {
    // The lock is either a single flag with one end time or a list of flags with a list of end
    // times. A property that is neither gives false.
    Ref* lock = profile->getProperty(coolDown.lock);
    if (isTrue(lock)) return hasPassed(profile->getPropertyLongLong(coolDown.end));
    auto* locks = as<Array>(lock);
    const Array* ends = locks ? profile->getPropertyArray(coolDown.end) : nullptr;
    // Entries belong together by position, and the shorter list sets the limit. With locks {false,
    // true} and ends {past, future} nothing has run out; with {true, false} the first entry has.
    for (int i = 0; ends && i < std::min(locks->count(), ends->count()); ++i)
        if (isTrue(locks->objectAtIndex(i)) && hasPassed(longAt(ends, i))) return true;
    return false;
}

bool isInBattle() {
    // Without a current scene this is false, so mails and chats are still fetched.
    const XLScene* scene = XLRefrence::sharedRefrence()->getCurScene();
    return scene && scene->getType() == XSceneType::Battle;
}

void forEachTrainingHero(const XCUserProfile* profile, auto work) {
    // The profile must already have its hero list, since it is used unchecked.
    for (Ref* each : *profile->getPHeros()->getSource())
        if (auto* hero = as<XCPHero>(each); hero && hero->getIsTraining()) work(hero);
}

}  // namespace

bool XUserScheduler::init() {
    // The ticks use the profile without checking it, so init fails when there is none.
    _userProfile = XUserProfileManager::sharedManager()->getUserProfile();
    return _userProfile;
}

void XUserScheduler::start() {
    Scheduler::get().schedule(this, &XUserScheduler::tickPerSecond1, 1);
    schedule_action_start();
}

// Takes away the tick and the interval timers together, as they are all scheduled on this object.
void XUserScheduler::clean() { Scheduler::get().unscheduleAll(this); }

// ---------------------------------------------------------------- every second

void XUserScheduler::tickPerSecond1(float) {
    updateTimeQueues();
    updateHerosTrain();
    updateWillEnterForeground();
}

void XUserScheduler::updateTimeQueues() {
    // One request settles them all.
    if (std::ranges::any_of(coolDowns, [this](const CoolDown& each) { return hasRunOut(_userProfile, each); }))
        startAction(XActionDefault::create("UserTimeQueuesCheckAction"));
}

void XUserScheduler::updateHerosTrain() {
    forEachTrainingHero(_userProfile, [this](const XCPHero* hero) {
        // Each finished hero gets a request of his own. One who is still in training after the
        // answer is asked for again on a later tick, but not while the answer is out, since the
        // ticks are paused then.
        if (!hasPassed(hero->getTrainFinishTime())) return;
        auto* action = XActionDefault::create<XCRHeroTrainCancel>();
        action->request()->setHeroUid(hero->getUid());
        startAction(action);
    });
}

void XUserScheduler::updateWillEnterForeground() {
    // The tag makes this happen once for each return. In battle the mail and chat calls send
    // nothing, and those two then wait for their own timers.
    if (!getEnterForgroundTag()) return;
    action_HeroTrainExpHeartbeatAction(0);
    action_MailListAction(0);
    action_ChatRequestAction(0);
    setEnterForgroundTag(false);
}

// ---------------------------------------------------------------- at the server's intervals

void XUserScheduler::schedule_action_start() {
    const XGlobalDefinition* settings = XGlobalDefinition::sharedInstance();
    const XCGClientDefinition* client = settings->getClientDefinition();
    // The intervals are read only here, so settings that arrive later do not change timers already
    // running.
    const std::pair<void (XUserScheduler::*)(float), int> timers[] = {
        {&XUserScheduler::action_HeartbeatAction, client->getHeartbeatActionRequestBlank()},
        {&XUserScheduler::action_MailListAction, client->getMailRequestBlank()},
        {&XUserScheduler::action_ChatRequestAction, client->getChatRequestBlank()},
        {&XUserScheduler::action_HeroTrainExpHeartbeatAction, settings->getHeroDefinition()->getTrainTimeSpace()},
        {&XUserScheduler::action_SyncGlobalUpdateAction, client->getSyncGlobalRequestBlank()},
    };
    for (auto [timer, seconds] : timers)
        Scheduler::get().schedule(this, timer, static_cast<float>(std::max(seconds, shortestInterval)));
}

// An answer tells again what has changed of late, and sets back a player who has gone on while it was on its way. After a slow
// one the next follows at once. Nothing follows that, so that a line which stays slow gets its pause.
void XUserScheduler::action_HeartbeatAction(float) {
    constexpr long long slowMillis = 2000;
    const long long begin = XLTimeUtil::currentTimeInMS();
    // The start time is captured by value because the callback runs after this method has
    // returned. The second heartbeat gets no callback, which ends the chain: 2500 ms brings one
    // more, 2000 ms none.
    startAction(XActionDefault::create<XCRHeartbeat>(), [this, begin] {
        if (XLTimeUtil::currentTimeInMS() - begin > slowMillis) startAction(XActionDefault::create<XCRHeartbeat>());
    });
}

void XUserScheduler::action_MailListAction(float) {
    if (!isInBattle()) startAction(XActionDefault::create<XCRMailList>());
}

void XUserScheduler::action_ChatRequestAction(float) {
    if (!isInBattle()) startAction(XActionDefault::create<XCRChatRequest>());
}

void XUserScheduler::action_HeroTrainExpHeartbeatAction(float) {
    bool isAnyTraining = false;
    // Training experience is only asked for when it can have changed, so without a hero in
    // training no request goes out.
    forEachTrainingHero(_userProfile, [&](const XCPHero*) { isAnyTraining = true; });
    if (isAnyTraining) startAction(XActionDefault::create("HeroTrainExpHeartbeatAction"));
}

void XUserScheduler::action_SyncGlobalUpdateAction(float) { startAction(XSyncGlobalUpdateAction::create()); }

// ---------------------------------------------------------------- requests

void XUserScheduler::startAction(XActionDefault* action, const std::function<void()>& succeeded) {
    // Both messages are switched off because the player did not start this request and should not
    // see it wait or fail.
    action->setPostErrorMessage(false);
    action->setPostWaitingMessage(false);
    action->sendForOutcome(this, [this, succeeded](XActionDefault* answer) {
        // Comes before the success check, since a failed request must release the timers too. It
        // also precedes the callback, which may send a request and pause them again.
        resumeScheduler();
        if (succeeded && answer->isSuccessed()) succeeded();
    });
    pauseScheduler();
}

void XUserScheduler::pauseScheduler() {
    // Only the step from 0 to 1 pauses. If a tick sends three requests the count goes to 3, and
    // the timers run again when the third outcome has brought it back to 0. Callers from outside
    // must pair their calls in the same way.
    if (_pauseCount++ == 0) Scheduler::get().pauseTarget(this);
}

void XUserScheduler::resumeScheduler() {
    // Stops the count from going below 0: from -1 the next pause would not find 0 and would leave
    // the timers running.
    if (_pauseCount == 0) return SDL_Log("_pauseCount < 0 error.");
    if (--_pauseCount == 0) Scheduler::get().resumeTarget(this);
}
