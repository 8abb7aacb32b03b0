#pragma once

#include <string>
#include <vector>

// What this device remembers of earlier logins. The servers, the bound name and the device's key are remembered apart for each of
// the two regions.
class LoginMemory {
public:
    enum Region { Undecided, Domestic, International };
    static int getRegion();
    static void setRegion(int region);
    // The one to which the player can go from here; Undecided as long as none is set.
    static int getOtherRegion();
    // Whether a device on which nobody has played yet belongs to the domestic one: it is set to Chinese, and its client does not
    // come from the store that sells abroad.
    static bool isDomesticDevice();
    static constexpr const char* channelAbroad = "GooglePlayQuenlorHn";

    // Whoever plays without an account logs in by his device.
    static bool isDeviceLogin();
    static void setDeviceLogin(bool byDevice);

    static std::string getUsername();
    static std::string getPassword();
    static void setAccount(const std::string& username, const std::string& password);

    // The name of the account that belongs to this device; empty when there is none.
    static std::string getBoundName();
    static void setBoundName(const std::string& name, int region = getRegion());

    // Full names, the latest first. Two are kept.
    static std::vector<std::string> getLastServers();
    static void addServer(const std::string& fullName);

    // An address of the login server that the last list of servers has named; empty when it named none.
    static std::string getGateway();
    static void setGateway(const std::string& url);

    // What the login server of the region calls this device: the key that it gave out, or else our own digest. The key alone logs
    // a guest in, so it is kept like a password.
    static std::string getDeviceKey();
    static void setDeviceKey(const std::string& key, int region = getRegion());
    // Earlier versions had one key for both regions, and the earliest kept it in the plain settings. It belongs to the region
    // that is set when this version starts.
    static void moveOldDeviceKey();
    static std::string getDeviceDigest();
};
