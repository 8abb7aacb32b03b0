#pragma once

#include <string>

// Every text that the player sees goes through here.
class XLLocal {
public:
    // In the player's language; as written when there is no translation.
    static std::string localized(const std::string& text);
    // The translation serves as a printf format, unless it takes other arguments than the text.
    static std::string localized_f(const char* format, ...) __attribute__((format(printf, 1, 2)));

    // For texts that are not translated.
    static std::string text(const std::string& text) { return text; }
    static std::string text_f(const char* format, ...) __attribute__((format(printf, 1, 2)));
};
