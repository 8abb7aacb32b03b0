#pragma once

#include "game/model/user/CoolDowns.h"
#include "game/model/user/XCUserProfile.h"
#include "xlib/world/XLWorld.h"

// One of the builders' queues, whether the player owns it or not.
struct BuildingQueue {
    int kind = CoolDown::FreeQueue;
    int index = 0;  // among those of its kind

    // Tells when the profile has no free queues, which every player should have.
    static bool checkFreeQueues(const XCUserProfile* profile);
    // The window counts the free queues first, then all that can be bought, then those of a VIP.
    static BuildingQueue atPlace(int place, const XCUserProfile& profile);

    bool isOwned(const XCUserProfile& profile) const;
    bool isLocked(const XCUserProfile& profile) const;

    // A locked queue opens its cool-down, and one that he lacks asks whether to buy it. The asker hears the answer.
    template <class T>
    void press(const XCUserProfile& profile, T* asker, void (T::*answered)(bool, int)) const {
        if (isLocked(profile)) showCoolDown();
        else if (!isOwned(profile) && kind != CoolDown::VipQueue) XLPostConfirm(questionToBuy(profile), {asker, answered}, -1);
    }
    // Always the next one, whichever was pressed.
    static void buyNext(const XCUserProfile& profile);

private:
    void showCoolDown() const;
    static std::string questionToBuy(const XCUserProfile& profile);
};
