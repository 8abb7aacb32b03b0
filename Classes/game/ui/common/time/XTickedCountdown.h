#pragma once

#include "game/ui/common/time/XCountdown.h"

// The seconds of a countdown as the player last read them, so that 0 shows for a tick before anything follows from it:
//
//     if (!_countdown.tick()) return refresh();
//     getLabelTime()->setString(_countdown.getText("%02d:%02d"));
class XTickedCountdown {
public:
    explicit XTickedCountdown(long long seconds = 0) : XTickedCountdown(XCountdown(static_cast<double>(seconds))) {}
    explicit XTickedCountdown(const XCountdown& clock) : _clock(clock), _seconds(_clock.getSeconds()) {}

    // Looks at the clock. False when it had read 0 before.
    bool tick() {
        if (isOver()) return false;
        _seconds = _clock.getSeconds();
        return true;
    }
    int getSeconds() const { return _seconds; }
    bool isOver() const { return _seconds == 0; }
    // Without waiting for the next tick.
    bool isOverByNow() const { return _clock.isOver(); }
    std::string getText(const char* format) const { return localizedTime(format, _seconds); }

private:
    XCountdown _clock;
    int _seconds;
};
