#pragma once

#include "game/model/user/MainGameClock.h"
#include "game/model/user/XCUserProfile.h"

class XClientProfile;
class XCustomProfile;
class XCZazaCloudEvent;

// Who plays, and the server's clock. What the server answers becomes the state of the player here.
class XUserProfileManager : public Ref {
public:
    static XUserProfileManager* sharedManager() { return shared<XUserProfileManager>(); }
    virtual bool init();

    XL_VALUE(XClientProfile*, ClientProfile)  // his account
    XL_VALUE(XCUserProfile*, UserProfile)     // his state, as the server has it; null before the login
    XL_VALUE(XCustomProfile*, CustomProfile)  // what is known for this run of the game only
    XL_VALUE(MainGameClock*, UserScheduler)   // while the main game runs
    XL_VALUE(double, TimeDifference)          // seconds that the server's clock is ahead of ours
    XL_VALUE(float, ServerRawOffset)          // of the server's time zone, in seconds

    // The login has succeeded; the player is back on the cover.
    void enterMainGame();
    void leaveMainGame();
    virtual void applicationWillEnterForeground();

    // Applies a successful answer to the state of the player, and notes in the event which of his things it has added, updated
    // and removed. What does not fit is skipped.
    virtual void handleActionResult(XCZazaCloudEvent* event);

    // The collection that a profile has under this name, "pHeros"; null when there is none.
    static XCItemsCollection* searchItemsCollection(Ref* profile, std::string_view name);

    // Seconds left until a time of the server, and 0 once it has passed.
    static float restTimeWithSeconds(double serverSeconds);
    static float restTimeWithMills(long long serverMillis) {
        return restTimeWithSeconds(static_cast<double>(serverMillis) / 1000);
    }
    static double getCurrentTimeSeconds();
    // Another number each day. It changes at the server's midnight.
    static long long getDay();

private:
    void applyCustomProfile(XCAsObject* collections);
    void applyItems(XCAsObject* lists, XCZazaCloudEvent* event);
    void clearCollection(const std::string& name, XCZazaCloudEvent* event);
};
