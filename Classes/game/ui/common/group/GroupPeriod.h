// The times of a group purchase.
#pragma once

#include "engine/base/Geometry.h"
#include "game/ui/common/time/XCountdown.h"

#include <optional>

class XCAsObject;
class XLLabelTTF;

// What is achieved is green; what is missing or running out is red.
inline constexpr eng::Color3B groupRed{255, 0, 0}, groupGreen{0, 255, 0};

// Shows 0 for one tick and ends with the next, so that the server is surely past the end when it is asked again.
class GroupCountdown {
public:
    GroupCountdown() = default;  // has ended
    explicit GroupCountdown(int seconds) : _time(seconds), _hasEnded(seconds <= 0) {}

    bool hasEnded() const { return _hasEnded; }
    // The seconds to show; none at the end.
    std::optional<int> tick();

private:
    XCountdown _time;
    bool _hasEnded = true;
};

// A group of the newer kind recruits, is locked, and is finished.
struct GroupPeriod {
    bool isRecruitPeriod = false, isLockPeriod = false, isFinished = false;
    GroupCountdown leftTime;

    static GroupPeriod read(const XCAsObject& group);
    // Writes the period and its time. False when that has run out.
    bool tick(XLLabelTTF* label);
};
