#pragma once

#include "engine/base/Containers.h"

#include <cstdarg>
#include <string>
#include <string_view>
#include <vector>

using namespace eng;

// Text helpers for UTF-8. Results of type const char* are valid until the frame ends; keep them as a std::string.
class XLStringUtil {
public:
    static constexpr const char* BOM = "\xEF\xBB\xBF";
    static constexpr int BOM_LENGTH = 3;

    // As printf; a result is cut after 102,399 bytes. Main thread only.
    static const char* format(const char* fmt, ...) __attribute__((format(printf, 1, 2)));
    static const char* format_v(const char* fmt, va_list args) __attribute__((format(printf, 1, 0)));
    static String* format_cc(const char* fmt, ...) __attribute__((format(printf, 1, 2)));
    static String* format_v_cc(const char* fmt, va_list args) __attribute__((format(printf, 1, 0)));
    static const char* int2str(int value) { return format("%d", value); }

    // Empty pieces stay, except behind a separator that ends the text: "a,,b," has three. The first form appends.
    static std::vector<std::string>& split(std::string_view text, char separator, std::vector<std::string>& pieces);
    static std::vector<std::string> split(std::string_view text, char separator);
    // One piece for every character, which takes one to four bytes.
    static std::vector<std::string>& splitToOneWord(std::string_view text, std::vector<std::string>& pieces);
    static std::vector<std::string> splitToOneWord(std::string_view text);

    static const char* trim(std::string_view text);
    static const char* ltrim(std::string_view text);
    static const char* rtrim(std::string_view text);

    static bool startWith(std::string_view text, std::string_view prefix) { return text.starts_with(prefix); }
    static bool endWith(std::string_view text, std::string_view suffix) { return text.ends_with(suffix); }

    // The decimal number at the beginning, 0 where there is none; numbers out of range end at its border.
    static int str2int(std::string_view text);
    static long long str2longlong(std::string_view text);
    // Colours come this way: "FF8000" or "0xFF8000", cut to 32 bits. -1 when anything follows the number.
    static int hexstr2int(std::string_view text);

    static bool isEmpty(const String* text) { return !text || text->length() == 0; }
    static bool isEmpty(const char* text) { return !text || !*text; }
    static bool isEmpty(const std::string& text) { return text.empty(); }
    template <class Text>
    static bool hasContent(const Text& text) {
        return !isEmpty(text);
    }

    static bool hasBom(const char* bytes, size_t length) { return startWith({bytes, bytes ? length : 0}, BOM); }
    static bool isWhitespaceCharacter(int c) { return c == ' ' || c == '\t'; }
    static bool isNewlineCharacter(int c) { return c >= 10 && c <= 13; }
    static bool isWhitespaceAndNewlineCharacter(int c) { return c == ' ' || (c >= 9 && c <= 13); }

    // Every occurrence, from the left; what was inserted is not searched again.
    static const char* replace(std::string_view text, std::string_view from, std::string_view to);
    // Every invalid sequence becomes one "?". Texts that players wrote go through this before they are shown.
    static void fix_utf8_string(std::string& text);
};
