// What the actions of this folder share.
#pragma once
#include "practice/legion/Legions.h"

#include <algorithm>

namespace practice {

// Some actions name the legion in "allianceUid", others the player's membership record. Both refuse any other value.
inline void requireLegionUid(const Call& call, const Player& player) {
    require(call.text("allianceUid") == legionOf(player).uid(), "您不是这个军团的成员");
}
inline void requireMembershipUid(const Call& call, const Player& player) {
    require(call.text("allianceUid") == membershipOf(player).uid(), "您不是这个军团的成员");
}

// A declaration or notice, unless it is too long.
inline std::string proclamation(const std::string& text) {
    require(countCharacters(text) <= 45, "内容不能超过45个字");
    return text;
}

// The legions' week begins with it.
inline bool isMonday() { return startOfDay(now()) == startOfWeek(now()); }

// From 1.
inline Number worldRankOf(const Legion& legion) {
    const std::vector<Legion> all = allLegions();
    return std::ranges::find(all, legion.uid(), &Legion::uid) - all.begin() + 1;
}

}  // namespace practice
