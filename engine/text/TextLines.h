#pragma once

#include "engine/text/Font.h"

#include <limits>
#include <string_view>

namespace eng {

struct TextLine {
    size_t begin, end;  // of its letters in the text
    int width;
};

// The letters of a text in UTF-8. Broken bytes become replacement marks; what is never shown is left out.
void decodeText(const std::string& text, std::vector<char32_t>& letters);

// A word that is too long for a line is cut.
void breakLines(const std::vector<char32_t>& letters, Font& font, int width, std::vector<TextLine>& lines);
constexpr int unlimitedWidth = std::numeric_limits<int>::max();

}  // namespace eng
