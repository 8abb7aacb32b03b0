#pragma once

#include "game/model/user/XCUserProfile.h"

class XClientProfile;
class XCustomProfile;
class XUserScheduler;
class XCZazaCloudEvent;

// Who plays, and the server's clock.
class XUserProfileManager : public Ref {
public:
    static XUserProfileManager* sharedManager() { return shared<XUserProfileManager>(); }
    virtual bool init() { return true; }

    XL_VALUE(XClientProfile*, ClientProfile)  // his account
    XL_VALUE(XCUserProfile*, UserProfile)     // his state, as the server has it; null before the login
    XL_VALUE(XCustomProfile*, CustomProfile)  // what is known for this run of the game only
    XL_VALUE(XUserScheduler*, UserScheduler)  // while the main game runs
    XL_VALUE(float, TimeDifference)           // seconds that the server's clock is ahead of ours
    XL_VALUE(float, ServerRawOffset)          // of the server's time zone, in seconds

    // Applies a successful answer to the state of the player.
    virtual void handleActionResult(XCZazaCloudEvent*) {}

    virtual void applicationDidEnterBackground() {}
    virtual void applicationWillEnterForeground() {}

    // Seconds left until a time of the server, and 0 once it has passed.
    static float restTimeWithSeconds(double serverSeconds);
    static float restTimeWithMills(long long serverMillis) {
        return restTimeWithSeconds(static_cast<double>(serverMillis) / 1000);
    }
    static double getCurrentTimeSeconds();
};
