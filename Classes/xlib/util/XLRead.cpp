#include "xlib/util/XLRead.h"

#include "xlib/reflect/ValueBox.h"
#include "xlib/util/XLStringUtil.h"

#include <charconv>
#include <climits>
#include <cstdlib>

int asInt(Ref* value) { return static_cast<int>(std::clamp<long long>(asLong(value), INT_MIN, INT_MAX)); }

long long asLong(Ref* value) {
    if (auto* text = as<String>(value)) return XLStringUtil::str2longlong(text->getText());
    if (auto* number = as<NumberBox<int>>(value)) return number->getValue();
    if (auto* number = as<NumberBox<long long>>(value)) return number->getValue();
    if (auto* number = as<NumberBox<bool>>(value)) return number->getValue();
    auto* number = as<NumberBox<float>>(value);
    return number ? static_cast<long long>(std::clamp(number->getValue(), -9.2e18f, 9.2e18f)) : 0;
}

float asFloat(Ref* value) {
    if (auto* text = as<String>(value)) return text->floatValue();
    if (auto* number = as<NumberBox<float>>(value)) return number->getValue();
    return static_cast<float>(asLong(value));
}

std::string asText(Ref* value) {
    if (auto* text = as<String>(value)) return text->getText();
    if (auto* number = as<NumberBox<bool>>(value)) return number->getValue() ? "true" : "false";
    if (auto* number = as<NumberBox<float>>(value)) {
        char digits[64];
        return {digits, std::to_chars(digits, std::end(digits), number->getValue()).ptr};
    }
    bool isNumber = as<NumberBox<int>>(value) || as<NumberBox<long long>>(value);
    return isNumber ? std::to_string(asLong(value)) : "";
}

static std::string_view partOf(std::string_view text, char separator, int i) {
    for (; i > 0 && !text.empty(); --i) text.remove_prefix(std::min(text.find(separator), text.size() - 1) + 1);
    return i < 0 ? std::string_view() : text.substr(0, text.find(separator));
}

static std::string_view partOf(const std::vector<std::string>& parts, int i) {
    return i >= 0 && i < static_cast<int>(parts.size()) ? std::string_view(parts[static_cast<size_t>(i)]) : "";
}

static float toFloat(std::string_view text) { return std::strtof(std::string(text).c_str(), nullptr); }

std::string textAt(std::string_view text, char separator, int i) { return std::string(partOf(text, separator, i)); }
int intAt(std::string_view text, char separator, int i) { return XLStringUtil::str2int(partOf(text, separator, i)); }
long long longAt(std::string_view text, char separator, int i) { return XLStringUtil::str2longlong(partOf(text, separator, i)); }
float floatAt(std::string_view text, char separator, int i) { return toFloat(partOf(text, separator, i)); }

std::string textAt(const std::vector<std::string>& parts, int i) { return std::string(partOf(parts, i)); }
int intAt(const std::vector<std::string>& parts, int i) { return XLStringUtil::str2int(partOf(parts, i)); }
long long longAt(const std::vector<std::string>& parts, int i) { return XLStringUtil::str2longlong(partOf(parts, i)); }
float floatAt(const std::vector<std::string>& parts, int i) { return toFloat(partOf(parts, i)); }
