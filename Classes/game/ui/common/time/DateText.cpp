/*
 * Converts seconds since 1970 to the device's local time and writes them as a date with year and
 * clock time.
 */
#include "game/ui/common/time/DateText.h"

#include "xlib/text/XLLocal.h"

std::tm localTime(long long seconds) {
    const auto moment = static_cast<std::time_t>(seconds);
    std::tm time{};
    localtime_r(&moment, &time);
    return time;
}

std::string dateWithYear(long long seconds) {
    const std::tm time = localTime(seconds);
    // The C library counts years from 1900 and months from 0, so 123 and 10 mean November 2023.
    const int year = time.tm_year + 1900, month = time.tm_mon + 1;
    // Two formats, since both are keys of the language texts.
    if (time.tm_min > 9) return XLLocal::localized_f("%d年%d月%d日 %d:%d", year, month, time.tm_mday, time.tm_hour, time.tm_min);
    return XLLocal::localized_f("%d年%d月%d日 %d:0%d", year, month, time.tm_mday, time.tm_hour, time.tm_min);
}
