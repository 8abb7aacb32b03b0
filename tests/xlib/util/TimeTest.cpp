#include "xlib/util/XLTimeUtil.h"

#include <gtest/gtest.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <atomic>
#include <ctime>

static std::atomic<int> secondsSetOn = 0;

// In place of the C library's, for the whole program: the device's clock can be set.
extern "C" int clock_gettime(clockid_t clock, timespec* time) noexcept {
    const auto failure = static_cast<int>(syscall(SYS_clock_gettime, clock, time));
    if (clock == CLOCK_REALTIME) time->tv_sec += secondsSetOn;
    return failure;
}

namespace {

TEST(TimeTest, GoesOnEvenlyWhenTheDevicesClockIsSet) {
    const long long before = XLTimeUtil::currentTimeInMS();
    for (int seconds : {3600, -3600, 0}) {
        secondsSetOn = seconds;
        EXPECT_NEAR(static_cast<double>(XLTimeUtil::currentTimeInMS() - before), 0, 60000) << seconds;
    }
}

}  // namespace
