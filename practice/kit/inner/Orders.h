#pragma once
#include "practice/PracticeServer.h"

namespace practice {

// What a person asks at /practice/NAME, as a test would by a call. Null when there is no such order or it is ill-formed.
Json::Value obeyOrder(PracticeServer& server, const std::string& name, const Json::Value& details);

}  // namespace practice
