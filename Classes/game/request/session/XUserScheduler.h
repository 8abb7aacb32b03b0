#pragma once

#include "game/model/user/MainGameClock.h"
#include "game/model/user/XCUserProfile.h"

class XActionDefault;

// What the client asks the server for by itself while the player is in the game: heartbeats, mails, chats, new settings, and to
// settle what has run out. The player notices none of it. While an answer is out everything waits, so that a slow connection does
// not fill up with requests.
class XUserScheduler : public MainGameClock {
    XL_CLASS(XUserScheduler, void)

    bool init() override;
    void start() override;
    void clean() override;

    void pauseScheduler();
    void resumeScheduler();

private:
    void tickPerSecond1(float);
    void updateTimeQueues();
    void updateHerosTrain();
    void updateWillEnterForeground();

    void schedule_action_start();
    void action_HeartbeatAction(float);
    void action_MailListAction(float);
    void action_ChatRequestAction(float);
    void action_HeroTrainExpHeartbeatAction(float);
    void action_SyncGlobalUpdateAction(float);

    void startAction(XActionDefault* action, const std::function<void()>& succeeded = nullptr);

    RefPtr<XCUserProfile> _userProfile;
    int _pauseCount = 0;  // requests whose answers are out
};
