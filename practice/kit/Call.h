#pragma once
#include "practice/kit/Data.h"

#include <map>

namespace practice {

// The keys that an action knows, each with its kind: text, int, real, bool, list or object.
using Keys = std::map<std::string, std::string>;

// One action or command: what was sent, and what is answered.
class Call {
public:
    // Without keys, anything may be sent and read.
    Call(std::string name, const Json::Value& params, const Keys* keys = nullptr);

    // What was not sent reads as 0, false or empty. To read a key that the action has not declared so is reported.
    Number number(const std::string& key) const;
    double real(const std::string& key) const;
    bool flag(const std::string& key) const;
    std::string text(const std::string& key) const;
    const Json::Value& list(const std::string& key) const;
    const Json::Value& object(const std::string& key) const;

    const std::string name;
    std::string gateway;  // "game" or "new" for the game servers, empty for the login server
    // The answer's "data". The changes of the player are added to it.
    Json::Value answer{Json::objectValue};
    // False keeps them for the next answer, where the client would not read them from this one.
    bool carriesChanges = true;
    // True tells those of the last five minutes again, and each in at least ten such answers.
    bool repeatsChanges = false;

private:
    const Data& sent(const std::string& key, const char* kind) const;

    Data _params;
    const Keys* _keys;
};

}  // namespace practice
