#include "xlib/text/XLTextFit.h"

#include "engine/text/TextLines.h"

#include <utf8.h>

using Letters = std::vector<char32_t>;

static std::vector<TextLine> linesOf(const Letters& letters, Font& font, const Size& box) {
    std::vector<TextLine> lines;
    breakLines(letters, font, box.width > 0 ? static_cast<int>(box.width) : unlimitedWidth, lines);
    return lines;
}

static size_t roomForLines(const Font& font, const Size& box) {
    return static_cast<size_t>(std::max(0.0f, box.height) / static_cast<float>(std::max(1, font.getLineHeight())));
}

// The text up to the line that begins at the given letter, and as much of that line as leaves room for the dots.
static std::string cutOff(const Letters& letters, size_t lastLine, Font& font, float width) {
    constexpr char32_t dots = U'…';
    size_t end = lastLine;
    for (int used = font.glyph(dots).advance; end < letters.size() && letters[end] != '\n'; ++end) {
        used += font.glyph(letters[end]).advance;
        if (static_cast<float>(used) > width) break;
    }
    std::string text;
    utf8::utf32to8(letters.data(), letters.data() + end, std::back_inserter(text));
    utf8::append(dots, std::back_inserter(text));
    return text;
}

XLTextFit XLTextFit::find(const std::string& text, const std::string& fontName, float largestSize, const Size& box) {
    Letters letters;
    decodeText(text, letters);
    const bool mayWrap = roomForLines(Font::find(fontName, largestSize), box) > 1;
    const auto paragraphs = static_cast<size_t>(std::ranges::count(letters, U'\n')) + 1;
    auto fits = [&](float size) {
        Font& font = Font::find(fontName, size);
        const size_t lines = linesOf(letters, font, box).size();
        return lines <= roomForLines(font, box) && (mayWrap || lines <= paragraphs);
    };
    if (fits(largestSize)) return {largestSize, text};

    // Every size that is tried has its letters rendered, so the range is halved.
    float size = std::min(smallestSize, largestSize);
    for (float tooLarge = std::ceil(largestSize); tooLarge - size > 1;) {
        const float middle = std::floor((size + tooLarge) / 2);
        (fits(middle) ? size : tooLarge) = middle;
    }

    Font& font = Font::find(fontName, size);
    const std::vector<TextLine> lines = linesOf(letters, font, box);
    const size_t room = std::max<size_t>(1, roomForLines(font, box));
    return {size, lines.size() <= room ? text : cutOff(letters, lines[room - 1].begin, font, box.width)};
}
