#pragma once

#include "engine/engine.h"

// How a text goes into a box. It shrinks until it fits; in a box that is one line high it also stays on one line for as long as
// it can. What has no room even in the smallest letters is cut off with "…". A figure never is: for one the letters shrink
// further, since what is left of a price reads like another.
struct XLTextFit {
    static constexpr float smallestSize = 14;
    static XLTextFit find(const std::string& text, const std::string& font, float largestSize, const Size& box);
    // The letters in which the whole text fits; none when it is too long.
    static std::optional<float> findSize(const std::string& text, const std::string& font, float largestSize, const Size& box);
    // The box, made higher and then wider until it holds the text in letters of this size, but never larger than the limit.
    static Size grow(const std::string& text, const std::string& font, float fontSize, const Size& box, const Size& limit);
    static float lastLineWidth(const std::string& text, const std::string& font, float size, float width);
    // As many lines as the box holds in letters of this size, from this one on, which is lowered when too few would follow.
    static std::string partFrom(int& line, const std::string& text, const std::string& font, float size, const Size& box);
    // As much of the text's end as the box holds. On a single line every letter moves the others along.
    static std::string lastPart(const std::string& text, const std::string& font, float size, const Size& box);

    float fontSize;
    std::string shownText;
};
