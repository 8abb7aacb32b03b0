#pragma once

#include "practice/PracticeServer.h"

// From now on the action does nothing, and succeeds with this data.
inline void answerWith(PracticeServer& server, const std::string& action, const Json::Value& data = Json::objectValue) {
    server.setAnswer(action, [data](const Json::Value&) { return data; });
}
