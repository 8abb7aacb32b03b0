#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "xlib/widget/XLLabelTTF.h"

// The time that is left of a phase of the war. Its label turns red in the last hour, and stays so.
class PhaseClock {
public:
    void start(XLLabelTime* label, float seconds) {
        _countdown = XTickedCountdown(static_cast<long long>(seconds));
        label->setTime(static_cast<float>(_countdown.getSeconds()));
    }
    // False when the label has read 0 before.
    bool tick(XLLabelTime* label) {
        static constexpr int lastHour = 3600;
        if (_countdown.getSeconds() < lastHour) label->setColor({255, 0, 0});
        if (!_countdown.tick()) return false;
        label->setTime(static_cast<float>(_countdown.getSeconds()));
        return true;
    }

private:
    XTickedCountdown _countdown;
};
