#pragma once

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
