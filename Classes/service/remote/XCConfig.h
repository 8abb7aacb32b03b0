#pragma once

#include <string>

class XCAsObject;

// What the client knows about its server and its login. Names in use: "gateway", "platformUserId", "platformAppId",
// "sessionId", and the sum of each file of the server, such as "itemmd5".
class XCConfig {
public:
    // A new "gateway" is where all later calls go.
    static void setConfig(const std::string& name, const std::string& value);
    static std::string getConfigStr(const std::string& name, const std::string& missing = {});

    static std::string getRestGateway();
    static std::string getFileGateway();
    static std::string getLanguageType();
    // Who asks: the "info" of every call.
    static XCAsObject* getAppInfo();
};
