#include "xlib/util/XLTimeUtil.h"

#include <chrono>

static std::function<long long()> otherClock;

void XLTimeUtil::setClock(std::function<long long()> clock) { otherClock = std::move(clock); }

long long XLTimeUtil::currentTimeInMS() {
    if (otherClock) return otherClock();
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

double XLTimeUtil::currentTimeInSec() { return static_cast<double>(currentTimeInMS() / 1000); }
