#include "xlib/util/XLIconv.h"

#include <cstring>

static void append(std::string& text, uint32_t code) {
    if (code < 0x80) {
        text += static_cast<char>(code);
        return;
    }
    int following = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
    static constexpr int leads[] = {0, 0xC0, 0xE0, 0xF0};
    text += static_cast<char>(leads[following] | code >> 6 * following);
    while (following-- > 0) text += static_cast<char>(0x80 | (code >> 6 * following & 0x3F));
}

String* XLIconv::java_to_utf8_cc(const void* data, size_t length) {
    std::u16string units(length / 2, 0);
    if (!units.empty()) std::memcpy(units.data(), data, units.size() * 2);

    std::string text;
    for (size_t i = 0; i < units.size() && units[i]; ++i) {
        uint32_t code = units[i];
        if (code >= 0xD800 && code < 0xDC00) {
            uint32_t low = ++i < units.size() ? units[i] : 0;
            if (low < 0xDC00 || low > 0xDFFF) break;
            code = ((code & 0x3FF) << 10 | (low & 0x3FF)) + 0x10000;
        }
        append(text, code);
    }
    return String::create(text);
}
