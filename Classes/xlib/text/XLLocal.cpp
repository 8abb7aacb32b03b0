#include "xlib/text/XLLocal.h"

#include "xlib/config/XGameConfig.h"
#include "xlib/util/XLStringUtil.h"

#include <cstring>

std::string XLLocal::localized(const std::string& text) { return XGameConfig::sharedConfig()->getLangTrans(text); }

// The arguments that a format takes, one letter or more for each: "%s有%02d" gives "s d ".
static std::string argumentsOf(const std::string& format) {
    std::string arguments;
    for (const char* c = format.c_str(); (c = std::strchr(c, '%')); ++c) {
        ++c;
        // Flags, width and precision take none, but for a star.
        for (; *c && std::strchr("-+ #0123456789.*$'", *c); ++c)
            if (*c == '*' || *c == '$') arguments += *c;
        for (; *c && std::strchr("hlLqjzt", *c); ++c) arguments += *c;
        if (!*c) return arguments + "?";
        if (*c != '%') (arguments += *c) += ' ';
    }
    return arguments;
}

std::string XLLocal::localized_f(const char* format, ...) {
    std::string translation = localized(format);
    va_list arguments;
    va_start(arguments, format);
    std::string text =
        XLStringUtil::format_v(argumentsOf(translation) == argumentsOf(format) ? translation.c_str() : format, arguments);
    va_end(arguments);
    return text;
}

std::string XLLocal::text_f(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    std::string text = XLStringUtil::format_v(format, arguments);
    va_end(arguments);
    return text;
}
