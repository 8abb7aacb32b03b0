#pragma once

#include <functional>
#include <string>

// What the phone's shell knows about the device.
class XLMacAddress {
public:
    // The identity under which the device logs in: the network address, or an identifier that was made once and is kept.
    static std::string getMacAddress();
    // As the shell reports it; empty when it does not.
    static std::string getMacAddress2();
};

class XLCountry {
public:
    // "isChinese" when it is set to Chinese.
    static std::string getIsChinese();
};

// The one clock of the client: countdowns and the server's time are reckoned from it.
class XLTimeUtil {
public:
    // Since the epoch.
    static long long currentTimeInMS();
    static double currentTimeInSec();
    // Takes the place of the device's clock, in milliseconds; an empty one gives that back.
    static void setClock(std::function<long long()> clock);
};
