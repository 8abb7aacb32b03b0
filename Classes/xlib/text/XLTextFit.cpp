/*
 * Finds the font size, or the part of a text, with which it goes into a box: the text is broken
 * into lines for a font, and their number is compared with the lines that the box has room for. A
 * call of find first goes through findSize, which lets largestFitting search the sizes, on one
 * line if the box is low and then on several. When that gives nothing, find breaks the text in the
 * smallest letters and either shrinks it further for the sake of a figure or cuts it. The
 * remaining methods work at a size they are given.
 */
#include "xlib/text/XLTextFit.h"

#include "engine/text/TextLines.h"

#include <utf8.h>

using Letters = std::vector<char32_t>;

// A box lower than so many lines is meant for one, as that of a button is.
static constexpr float oneLineHigh = 1.6f;
static constexpr char32_t dots = U'…';
// A longer text with a figure, such as "奖励:400万战功或350个军令", is prose. One that has no room in the smallest letters ends
// in front of the figure.
static constexpr size_t longestFigure = 30;
static constexpr float smallestOfProse = 8;

// A width of 0 or less means no limit, so only the width of the box counts here. Its fraction is
// dropped: 100.7 breaks like 100.
static std::vector<TextLine> linesOf(const Letters& letters, Font& font, const Size& box) {
    std::vector<TextLine> lines;
    breakLines(letters, font, box.width > 0 ? static_cast<int>(box.width) : unlimitedWidth, lines);
    return lines;
}

static size_t roomForLines(const Font& font, const Size& box) {
    return static_cast<size_t>(std::max(0.0f, box.height) / static_cast<float>(std::max(1, font.getLineHeight())));
}

static std::string textOf(const Letters& letters, size_t begin, size_t end) {
    std::string text;
    utf8::utf32to8(letters.data() + begin, letters.data() + end, std::back_inserter(text));
    return text;
}

static bool isDigit(char32_t letter) { return letter >= '0' && letter <= '9'; }

// How much of the text leaves room for the dots, of which the last line begins at the given letter.
static size_t endBeforeDots(const Letters& letters, size_t lastLine, Font& font, float width) {
    size_t end = lastLine;
    // The dots are paid for first. With a width of 100, dots 10 wide and letters 20 wide, four
    // letters come to 90 and the fifth to 110, so the end lies behind the fourth.
    for (int used = font.getAdvance(dots); end < letters.size() && letters[end] != '\n'; ++end) {
        used += font.getAdvance(letters[end]);
        if (static_cast<float>(used) > width) break;
    }
    return end;
}

// None when even the smallest letters need more lines than are allowed or than the box has room for. No line may end within a
// number.
static std::optional<float> largestFitting(const Letters& letters, const std::string& fontName, float smallestSize,
                                           float largestSize, const Size& box, size_t allowedLines) {
    auto fits = [&](float size) {
        Font& font = Font::find(fontName, size);
        const std::vector<TextLine> lines = linesOf(letters, font, box);
        // Looks at the letters on both sides of a line's end, as in "12" and "34" of 1234. The end
        // of the whole text has no letter behind it and is exempt.
        const auto breaksNumber = [&](const TextLine& line) {
            return line.end > 0 && line.end < letters.size() && isDigit(letters[line.end - 1]) && isDigit(letters[line.end]);
        };
        return lines.size() <= std::min(allowedLines, roomForLines(font, box)) && std::ranges::none_of(lines, breaksNumber);
    };
    if (fits(largestSize)) return largestSize;
    float size = std::min(smallestSize, largestSize);
    if (!fits(size)) return {};
    // Every size that is tried measures its letters, so the range is halved.
    for (float tooLarge = std::ceil(largestSize); tooLarge - size > 1;) {
        // The size always fits and tooLarge counts as too large. From 14 to 30, if 24 is the
        // largest that fits, the middles are 22, 26, 24 and 25. Both bounds are whole numbers
        // here, thanks to the ceil, so the middle lies strictly between them and the loop ends.
        const float middle = std::floor((size + tooLarge) / 2);
        (fits(middle) ? size : tooLarge) = middle;
    }
    return size;
}

std::optional<float> XLTextFit::findSize(const std::string& text, const std::string& fontName, float largestSize,
                                         const Size& box) {
    Letters letters;
    decodeText(text, letters);
    std::optional<float> size;
    if (box.height < oneLineHigh * static_cast<float>(Font::find(fontName, largestSize).getLineHeight()))
        size = largestFitting(letters, fontName, smallestSize, largestSize, box, 1);
    // Several lines come second, even if they would allow larger letters. The count of letters
    // plus one leaves the decision to the height of the box.
    return size ? size : largestFitting(letters, fontName, smallestSize, largestSize, box, letters.size() + 1);
}

XLTextFit XLTextFit::find(const std::string& text, const std::string& fontName, float largestSize, const Size& box) {
    if (const auto size = findSize(text, fontName, largestSize, box)) return {*size, text};

    Letters letters;
    decodeText(text, letters);
    const float smallest = std::min(smallestSize, largestSize);
    Font& font = Font::find(fontName, smallest);
    const std::vector<TextLine> lines = linesOf(letters, font, box);
    const size_t room = std::max<size_t>(1, roomForLines(font, box));
    // The room is at least 1, so a box lower than one line still has a last line to cut. All lines
    // can fit here too, when findSize refused the text for a number broken between lines.
    const size_t end = lines.size() <= room ? letters.size() : endBeforeDots(letters, lines[room - 1].begin, font, box.width);
    // With dots right behind it a whole number looks cut too.
    const auto cut = letters.begin() + static_cast<ptrdiff_t>(end);
    // Steps back over the digits in front of the cut: "Cost 12345" cut behind "Cost 12" goes back
    // to "Cost ". If no digit stands there, this is the cut itself.
    const auto withoutFigure = std::find_if_not(std::reverse_iterator(cut), letters.rend(), isDigit).base();
    const bool isProse = letters.size() > longestFigure;
    // A short text with a digit anywhere is shrunk rather than cut, a longer one only if a digit
    // would be lost. A text that needs no cut gets the same try, to bring its numbers onto one
    // line.
    if (end == letters.size() || std::any_of(isProse ? withoutFigure : letters.begin(), letters.end(), isDigit)) {
        // Without this height a box lower than a line of the smallest letters could have no room
        // for any line, and the search might fail for its height alone.
        const Size line{box.width, std::max(box.height, static_cast<float>(font.getLineHeight()))};
        const float lowest = isProse ? smallestOfProse : 1;
        if (const auto size = largestFitting(letters, fontName, lowest, smallest, line, letters.size() + 1)) return {*size, text};
    }
    // Nothing would be lost by showing it whole, so it goes out without dots even if a number
    // stays broken.
    if (end == letters.size()) return {smallest, text};
    std::string shown;
    utf8::utf32to8(letters.begin(), withoutFigure, std::back_inserter(shown));
    utf8::append(dots, std::back_inserter(shown));
    return {smallest, shown};
}

// Each width is tried with as much height as its lines need, and only lines higher than the limit
// widen it, by four font sizes: at size 20 from 100 to 180, then 260. The font size must be above
// 0 for the width to advance. At the widest the height is capped, so the text may still be too
// long.
Size XLTextFit::grow(const std::string& text, const std::string& fontName, float fontSize, const Size& box, const Size& limit) {
    const float widthStep = 4 * fontSize;
    Letters letters;
    decodeText(text, letters);
    Font& font = Font::find(fontName, fontSize);
    for (float width = box.width;; width += widthStep) {
        const Size room{std::min(width, limit.width), 0};
        const auto height = static_cast<float>(linesOf(letters, font, room).size()) * static_cast<float>(font.getLineHeight());
        if (height <= limit.height || width >= limit.width)
            return {room.width, std::min(std::max(height, box.height), limit.height)};
    }
}

float XLTextFit::lastLineWidth(const std::string& text, const std::string& fontName, float size, float width) {
    Letters letters;
    decodeText(text, letters);
    const std::vector<TextLine> lines = linesOf(letters, Font::find(fontName, size), {width, 0});
    return lines.empty() ? 0 : static_cast<float>(lines.back().width);
}

std::string XLTextFit::partFrom(int& line, const std::string& text, const std::string& fontName, float size, const Size& box) {
    Letters letters;
    decodeText(text, letters);
    Font& font = Font::find(fontName, size);
    const std::vector<TextLine> lines = linesOf(letters, font, box);
    const auto count = static_cast<int>(lines.size()), room = std::max(1, static_cast<int>(roomForLines(font, box)));
    // Of 10 lines in a box for 4, the first one shown can be 0 to 6. The caller gets the corrected
    // number back through the reference.
    line = std::clamp(line, 0, std::max(0, count - room));
    if (count <= room) return text;
    return textOf(letters, lines[static_cast<size_t>(line)].begin, lines[static_cast<size_t>(line + room - 1)].end);
}

std::string XLTextFit::lastPart(const std::string& text, const std::string& fontName, float size, const Size& box) {
    Font& font = Font::find(fontName, size);
    // Larger than any line number, so partFrom lowers it to the last start that still fills the
    // box.
    int last = std::numeric_limits<int>::max();
    if (roomForLines(font, box) > 1) return partFrom(last, text, fontName, size, box);
    Letters letters;
    decodeText(text, letters);
    if (linesOf(letters, font, box).size() <= 1) return text;
    size_t begin = letters.size();
    for (int used = 0; begin > 0; --begin) {
        used += font.getAdvance(letters[begin - 1]);
        // Leaves before begin moves on, so the letter that was too wide stays out: at a width of
        // 100 and letters 30 wide, the last three are shown.
        if (static_cast<float>(used) > box.width) break;
    }
    return textOf(letters, begin, letters.size());
}
