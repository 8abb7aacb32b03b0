/*
 * Gives the device's time, read once, plus the time that has run since the phone was started,
 * unless another clock was set.
 */
#include "xlib/util/XLTimeUtil.h"

#include <chrono>
#include <ctime>

static std::function<long long()> otherClock;

void XLTimeUtil::setClock(std::function<long long()> clock) { otherClock = std::move(clock); }

// Nobody can set this clock, and it also runs while the phone sleeps.
static long long millisecondsSinceBoot() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return time.tv_sec * 1000LL + time.tv_nsec / 1000000;
}

long long XLTimeUtil::currentTimeInMS() {
    if (otherClock) return otherClock();
    using namespace std::chrono;
    // Read at the first call that finds no other clock, and kept: later changes of the device's
    // time do not reach it.
    static const long long boot =
        duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count() - millisecondsSinceBoot();
    return boot + millisecondsSinceBoot();
}

// Whole seconds, since the division is one of integers: 1999 ms give 1.0.
double XLTimeUtil::currentTimeInSec() { return static_cast<double>(currentTimeInMS() / 1000); }
