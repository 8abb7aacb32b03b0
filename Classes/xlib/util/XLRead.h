#pragma once

#include "engine/base/Containers.h"

#include <string>
#include <string_view>
#include <vector>

using namespace eng;

// Readers for what comes from outside. What is missing is empty, 0 or null; a number ends where the text stops being one.

// A value that may have arrived as a text or as any kind of number.
int asInt(Ref* value);
long long asLong(Ref* value);
float asFloat(Ref* value);
std::string asText(Ref* value);

// Part i of a text with separators: intAt("12@300", '@', 1) is 300.
std::string textAt(std::string_view text, char separator, int i);
int intAt(std::string_view text, char separator, int i);
long long longAt(std::string_view text, char separator, int i);
float floatAt(std::string_view text, char separator, int i);

// The same for a text that has been split already.
std::string textAt(const std::vector<std::string>& parts, int i);
int intAt(const std::vector<std::string>& parts, int i);
long long longAt(const std::vector<std::string>& parts, int i);
float floatAt(const std::vector<std::string>& parts, int i);

// Entry i of an array, which may be null.
template <class T>
T* objectAt(const Array* array, int i) {
    return array ? array->at<T>(i) : nullptr;
}
inline int intAt(const Array* array, int i) { return asInt(objectAt<Ref>(array, i)); }
inline long long longAt(const Array* array, int i) { return asLong(objectAt<Ref>(array, i)); }
inline float floatAt(const Array* array, int i) { return asFloat(objectAt<Ref>(array, i)); }
inline std::string textAt(const Array* array, int i) { return asText(objectAt<Ref>(array, i)); }
