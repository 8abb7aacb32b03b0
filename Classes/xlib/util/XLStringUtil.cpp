#include "xlib/util/XLStringUtil.h"

#include <utf8.h>

#include <climits>
#include <cstdio>
#include <cstdlib>
#include <iterator>

static constexpr std::string_view blanks = " \t\n\v\f\r";

static const char* keepText(std::string text) { return String::create(std::move(text))->getCString(); }

static std::string_view withoutEnd(std::string_view text) { return text.substr(0, text.find_last_not_of(blanks) + 1); }

static std::string_view withoutStart(std::string_view text) {
    return text.substr(std::min(text.find_first_not_of(blanks), text.size()));
}

String* XLStringUtil::format_v_cc(const char* fmt, va_list args) {
    static char buffer[102400];
    if (std::vsnprintf(buffer, sizeof buffer, fmt, args) < 0) buffer[0] = 0;
    return String::create(buffer);
}

const char* XLStringUtil::format_v(const char* fmt, va_list args) { return format_v_cc(fmt, args)->getCString(); }

String* XLStringUtil::format_cc(const char* fmt, ...) {
    va_list args;
    va_start(args, fmt);
    String* text = format_v_cc(fmt, args);
    va_end(args);
    return text;
}

const char* XLStringUtil::format(const char* fmt, ...) {
    va_list args;
    va_start(args, fmt);
    const char* text = format_v(fmt, args);
    va_end(args);
    return text;
}

std::vector<std::string>& XLStringUtil::split(std::string_view text, char separator, std::vector<std::string>& pieces) {
    while (!text.empty()) {
        size_t end = std::min(text.find(separator), text.size());
        pieces.emplace_back(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return pieces;
}

std::vector<std::string> XLStringUtil::split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    split(text, separator, pieces);
    return pieces;
}

std::vector<std::string>& XLStringUtil::splitToOneWord(std::string_view text, std::vector<std::string>& pieces) {
    while (!text.empty()) {
        size_t length = 1;
        while (length < text.size() && (text[length] & 0xC0) == 0x80) ++length;
        pieces.emplace_back(text.substr(0, length));
        text.remove_prefix(length);
    }
    return pieces;
}

std::vector<std::string> XLStringUtil::splitToOneWord(std::string_view text) {
    std::vector<std::string> pieces;
    splitToOneWord(text, pieces);
    return pieces;
}

const char* XLStringUtil::trim(std::string_view text) { return keepText(std::string(withoutStart(withoutEnd(text)))); }
const char* XLStringUtil::ltrim(std::string_view text) { return keepText(std::string(withoutStart(text))); }
const char* XLStringUtil::rtrim(std::string_view text) { return keepText(std::string(withoutEnd(text))); }

int XLStringUtil::str2int(std::string_view text) {
    return static_cast<int>(std::clamp<long long>(str2longlong(text), INT_MIN, INT_MAX));
}

long long XLStringUtil::str2longlong(std::string_view text) { return std::strtoll(std::string(text).c_str(), nullptr, 10); }

int XLStringUtil::hexstr2int(std::string_view text) {
    std::string number(text);
    char* end = nullptr;
    long long value = std::strtoll(number.c_str(), &end, 16);
    return *end ? -1 : static_cast<int>(value);
}

const char* XLStringUtil::replace(std::string_view text, std::string_view from, std::string_view to) {
    std::string result;
    size_t place;
    while (!from.empty() && (place = text.find(from)) != text.npos) {
        result.append(text.substr(0, place)).append(to);
        text.remove_prefix(place + from.size());
    }
    return keepText(result.append(text));
}

void XLStringUtil::fix_utf8_string(std::string& text) {
    std::string fixed;
    fixed.reserve(text.size());
    utf8::replace_invalid(text.begin(), text.end(), std::back_inserter(fixed), '?');
    text = std::move(fixed);
}
