/*
 * Turns the colour text of a span into a number, and makes the line break stand for itself.
 */
#include "xlib/richtext/XLCStyle.h"

#include "xlib/util/XLStringUtil.h"

static constexpr struct {
    std::string_view name;
    int rgb;
} namedColors[] = {{"yellow", 0xFFFF00}, {"green", 0x00FF00}, {"red", 0xFF0000}, {"blue", 0x0000FF}};

// An unknown name matches nothing and leaves the colour as it was.
void XLCSFont::setColorString(const std::string& color) {
    if (color.starts_with('#')) return setColor(XLStringUtil::hexstr2int(color.substr(1)));
    for (auto [name, rgb] : namedColors) {
        if (name == color) return setColor(rgb);
    }
}

bool XLCSBr::init() {
    setIsIndepentdent(true);
    return XLCStyle::init();
}
