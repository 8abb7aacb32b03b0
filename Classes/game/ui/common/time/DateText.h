#pragma once

#include <ctime>
#include <string>

// By the clock of the device.
std::tm localTime(long long seconds);
// "2023年11月15日 6:05"
std::string dateWithYear(long long seconds);
