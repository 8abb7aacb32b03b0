#include "game/ui/common/registry/PanelRegistry.h"

#include "xlib/text/XLLocal.h"

#include <ctime>

std::string XPanelRegistry::getTimeStringByTimeStamp(long long seconds) {
    const auto moment = static_cast<std::time_t>(seconds);
    std::tm time{};
    localtime_r(&moment, &time);
    // Two formats, since both are keys of the language texts.
    if (time.tm_min > 9) return XLLocal::localized_f("%d月%d日 %d:%d", time.tm_mon + 1, time.tm_mday, time.tm_hour, time.tm_min);
    return XLLocal::localized_f("%d月%d日 %d:0%d", time.tm_mon + 1, time.tm_mday, time.tm_hour, time.tm_min);
}
