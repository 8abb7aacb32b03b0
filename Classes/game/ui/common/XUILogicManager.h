#pragma once

#include <string>

// Small things that many screens share.
class XUILogicManager {
public:
    // --- The account, as the cover and the settings show it
    static const std::string& getAccountName() { return _accountName; }
    static void setAccountName(const std::string& name) { _accountName = name; }
    // Whether the account has a name on this device.
    static bool getBind() { return _isBound; }
    static void setBind(bool bound) { _isBound = bound; }
    // Whether the server knows an account of this device, with or without a name.
    static bool getAccount() { return _hasAccount; }
    static void setAccount(bool account) { _hasAccount = account; }
    // Whether the account is the game's own and not one of a channel.
    static bool getNormalLogin() { return _isNormalLogin; }
    static void setNormalLogin(bool normal) { _isNormalLogin = normal; }

private:
    inline static std::string _accountName;
    inline static bool _isBound = false, _hasAccount = false, _isNormalLogin = true;
};
