#include "game/ui/common/registry/PanelRegistry.h"

#include "game/ui/common/time/DateText.h"
#include "xlib/text/XLLocal.h"

std::string XPanelRegistry::getTimeStringByTimeStamp(long long seconds) {
    const std::tm time = localTime(seconds);
    // Two formats, since both are keys of the language texts.
    if (time.tm_min > 9) return XLLocal::localized_f("%d月%d日 %d:%d", time.tm_mon + 1, time.tm_mday, time.tm_hour, time.tm_min);
    return XLLocal::localized_f("%d月%d日 %d:0%d", time.tm_mon + 1, time.tm_mday, time.tm_hour, time.tm_min);
}
