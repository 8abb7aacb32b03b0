#pragma once

#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/time/XCountdown.h"
#include "service/object/XCAsObject.h"

// An answer that a window keeps, so that its pages open without asking again. It remembers when it came, since the seconds in it
// go on.
class KeptAnswer {
public:
    KeptAnswer() = default;
    explicit KeptAnswer(XCAsObject* data) : _data(data), _time(XUserProfileManager::getCurrentTimeSeconds()) {}

    XCAsObject* getData() const { return _data; }
    // What is left by now of seconds that stood in it.
    XCountdown getCountdown(double seconds) const {
        return XCountdown(seconds - (XUserProfileManager::getCurrentTimeSeconds() - _time));
    }

private:
    RefPtr<XCAsObject> _data;
    double _time = 0;
};
