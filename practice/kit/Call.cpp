/*
 * Reads the parameters of a call by kind, passing each read through one check against the keys
 * that the action has declared.
 */
#include "practice/kit/Kit.h"

namespace practice {

// Parameters that are not an object are replaced by null, so later reads find nothing instead of
// failing on a list or a text.
Call::Call(std::string called, const Json::Value& params, const Keys* keys)
    : name(std::move(called)), _params(params.isObject() ? params : Json::Value()), _keys(keys) {}

const Data& Call::sent(const std::string& key, const char* kind) const {
    // A wrong kind counts like a missing key. It is reported and the value is still read, so the
    // player's request goes on.
    if (_keys && (!_keys->contains(key) || _keys->at(key) != kind)) {
        report(name + " does not declare the key that is read: " + key + ":" + kind);
    }
    return _params;
}

Number Call::number(const std::string& key) const { return sent(key, "int").number(key); }
double Call::real(const std::string& key) const { return sent(key, "real").real(key); }
bool Call::flag(const std::string& key) const { return sent(key, "bool").flag(key); }
std::string Call::text(const std::string& key) const { return sent(key, "text").text(key); }
const Json::Value& Call::list(const std::string& key) const { return sent(key, "list").json()[key]; }
const Json::Value& Call::object(const std::string& key) const { return sent(key, "object").json()[key]; }

}  // namespace practice
