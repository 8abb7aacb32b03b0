#pragma once

#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/time/XCountdown.h"
#include "service/object/XCAsObject.h"

// An answer that a window keeps, so that its pages open without asking again. It remembers when it came: the seconds in it have
// gone on since, and what it counts by the day no longer holds after midnight.
class KeptAnswer {
public:
    KeptAnswer() = default;
    explicit KeptAnswer(XCAsObject* data)
        : _data(data), _time(XUserProfileManager::getCurrentTimeSeconds()), _day(XUserProfileManager::getDay()) {}

    XCAsObject* getData() const { return _data; }
    bool isFromToday() const { return _data && _day == XUserProfileManager::getDay(); }
    // What is left by now of seconds that stood in it.
    XCountdown getCountdown(double seconds) const {
        return XCountdown(seconds - (XUserProfileManager::getCurrentTimeSeconds() - _time));
    }

private:
    RefPtr<XCAsObject> _data;
    double _time = 0;
    long long _day = 0;
};
