#pragma once

#include <json/value.h>

#include <string>
#include <string_view>

// Configuration, layouts and answers are read through these only: jsoncpp itself throws on a value of another kind, on
// a member of something that is no object, and on deep nesting.

// Whether the text parsed; the value is null where it did not. Comments are allowed.
bool parseJson(std::string_view text, Json::Value& value);

// A member by name or an element by index; null when there is none. Walking over a value with "for" is safe for all.
const Json::Value& jsonAt(const Json::Value& value, std::string_view name);
const Json::Value& jsonAt(const Json::Value& value, int index);

// Numbers may have been written as texts, and texts as numbers. What cannot be read this way gives the fallback.
int asInt(const Json::Value& value, int fallback = 0);
long long asLong(const Json::Value& value, long long fallback = 0);
float asFloat(const Json::Value& value, float fallback = 0);
bool asBool(const Json::Value& value, bool fallback = false);
std::string asText(const Json::Value& value, const std::string& fallback = {});
