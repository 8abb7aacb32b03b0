// What the overviews of cool-downs show in the place of a countdown: some kinds say that the player may go on, others count
// how often he has done so today.
//
//     label->setString(isCounted(kind) ? usesOf(kind, profile).getText() : idleTextOf(kind));
#pragma once

#include "game/model/user/CoolDowns.h"

#include <string>

class XCUserProfile;

struct CoolDownUses {
    int done = 0, most = 0;
    // "3/10"
    std::string getText() const { return std::to_string(done) + "/" + std::to_string(most); }
};

// Translated: "可建设". Empty for the kinds that are counted, and for those that no overview shows.
std::string idleTextOf(int kind);
bool isCounted(int kind);
// 0 of 0 for a kind that is not counted, and without a profile.
CoolDownUses usesOf(int kind, const XCUserProfile* profile);
