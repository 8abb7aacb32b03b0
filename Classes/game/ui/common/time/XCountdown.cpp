/*
 * Keeps the end of a countdown as a moment and works out the rest at each reading, so skipped
 * ticks do no harm.
 */
#include "game/ui/common/time/XCountdown.h"

#include "xlib/text/XLLocal.h"
#include "xlib/util/XLTimeUtil.h"

static double now() { return static_cast<double>(XLTimeUtil::currentTimeInMS()) / 1000; }

XCountdown::XCountdown(double seconds) : _end(now() + seconds) {}

// The limits keep a past end at 0 and a distant one within an int. With 0.4 seconds left it
// already gives 0, which counts as over.
int XCountdown::getSeconds() const {
    // Rounded, since a timer of one second comes a little early or late.
    return static_cast<int>(std::lround(std::clamp(_end - now(), 0.0, 2147483647.0)));
}

std::string XCountdown::getText(const char* format) const { return localizedTime(format, getSeconds()); }

std::string localizedTime(const char* format, int seconds) {
    // For 90061 seconds these are 1, 25, 1 and 1: four places show 1 day and 1 hour, three show 25
    // hours.
    const int days = seconds / 86400, hours = seconds / 3600, minutes = seconds / 60 % 60, rest = seconds % 60;
    switch (std::count(format, format + std::char_traits<char>::length(format), '%')) {
        case 4: return XLLocal::localized_f(format, days, hours % 24, minutes, rest);
        case 3: return XLLocal::localized_f(format, hours, minutes, rest);
        case 2: return XLLocal::localized_f(format, minutes, rest);
        case 1: return XLLocal::localized_f(format, days);
        default: return XLLocal::localized(format);
    }
}
