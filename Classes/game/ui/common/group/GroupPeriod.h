// The times of a group purchase.
#pragma once

#include "engine/base/Geometry.h"
#include "game/ui/common/time/XTickedCountdown.h"

class XCAsObject;
class XLLabelTTF;

// What is achieved is green; what is missing or running out is red.
inline constexpr eng::Color3B groupRed{255, 0, 0}, groupGreen{0, 255, 0};

// A group of the newer kind recruits, is locked, and is finished.
struct GroupPeriod {
    bool isRecruitPeriod = false, isLockPeriod = false, isFinished = false;
    XTickedCountdown leftTime;

    static GroupPeriod read(const XCAsObject& group);
    // Writes the period and its time. False when that has run out.
    bool tick(XLLabelTTF* label);
};
