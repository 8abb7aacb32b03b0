#pragma once

#include "engine/base/Containers.h"

#include <string>
#include <string_view>
#include <vector>

using namespace eng;

// Readers for what comes from outside. What is missing is empty, 0 or null; a number ends where the text stops being one.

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
