#pragma once

#include <functional>

// The one clock of the client: countdowns and the server's time are reckoned from it. It begins with the device's time, and goes
// on evenly when that is set while the game runs.
class XLTimeUtil {
public:
    // Since the epoch.
    static long long currentTimeInMS();
    static double currentTimeInSec();
    // Takes the place of the device's clock, in milliseconds; an empty one gives that back.
    static void setClock(std::function<long long()> clock);
};
