#pragma once

#include <string>

// "2023年11月15日 6:05", by the clock of the device.
std::string dateWithYear(long long seconds);
