/*
 * Turns UTF-8 text into letters and divides these into lines of limited width. decodeText() comes
 * first, as breakLines() works on its letters and the lines hold indexes into them, not into the
 * bytes. fitLine() takes as many letters as fit, and breakLines() goes on where it ended.
 */
#include "engine/text/TextLines.h"

#include <utf8.h>

namespace eng {

constexpr std::u32string_view closing = U",.;:?!)]}%'\"，。、；：？！）］｝】》」』〉〕〗％”’…—·～℃°";
constexpr std::u32string_view opening = U"([{（［｛【《「『〈〔〖“‘￥¥$";

static bool isHidden(char32_t code) {
    return (code < 0x20 && code != '\n') || (code >= 0x7f && code < 0xa0) || code == 0xad || (code >= 0x200b && code <= 0x200f) ||
           code == 0x2060 || (code >= 0xfe00 && code <= 0xfe0f) || code == 0xfeff;
}

static bool isBlank(char32_t code) { return code == ' ' || code == 0x3000; }

// Chinese, Japanese and Korean letters with their punctuation, and pictures.
static bool isWide(char32_t code) {
    return (code >= 0x2e80 && code <= 0xd7ff) || (code >= 0xf900 && code <= 0xfaff) || (code >= 0xfe30 && code <= 0xfe4f) ||
           (code >= 0xff00 && code <= 0xffef) || code >= 0x1f000;
}

// Chinese may break between any two letters, but not before closing punctuation or after opening; Latin breaks at blanks.
static bool mayBreak(char32_t before, char32_t after) {
    // The order counts: in a run of blanks this leaves a break only behind the last one, and there
    // even closing punctuation may begin a line.
    if (isBlank(after)) return false;  // blanks hang over the end of the line
    if (isBlank(before)) return true;
    if (opening.find(before) != opening.npos || closing.find(after) != closing.npos) return false;
    return isWide(before) || isWide(after);
}

void decodeText(const std::string& text, std::vector<char32_t>& letters) {
    letters.clear();
    std::string mended;
    const std::string* valid = &text;
    if (!utf8::is_valid(text)) {
        utf8::replace_invalid(text.begin(), text.end(), std::back_inserter(mended));
        valid = &mended;
    }
    for (auto next = valid->begin(); next != valid->end();) {
        char32_t code = utf8::unchecked::next(next);
        // Must come before the test for hidden codes, which would drop a tab. A carriage return is
        // dropped, so "\r\n" leaves one line feed.
        if (code == '\t') code = ' ';
        if (!isHidden(code)) letters.push_back(code);
    }
}

// With letters 10 wide and a limit of 40, "ab cd" overflows at the d and goes back to the break
// before the c: the line ends at 3, blank included, with width 20. Without a break the word is cut
// before the letter that overflows, but the first letter is taken however wide it is, so
// breakLines() gets on.
static TextLine fitLine(const std::vector<char32_t>& letters, size_t begin, Font& font, int maxWidth) {
    TextLine lastBreak{begin, begin, 0};
    int width = 0, widthWithoutBlanks = 0;
    size_t i = begin;
    for (; i < letters.size() && letters[i] != '\n'; ++i) {
        if (i > begin && mayBreak(letters[i - 1], letters[i])) lastBreak = {begin, i, widthWithoutBlanks};
        width += font.getAdvance(letters[i]);
        if (isBlank(letters[i])) continue;
        if (width > maxWidth && i > begin) {
            return lastBreak.end > begin ? lastBreak : TextLine{begin, i, widthWithoutBlanks};
        }
        widthWithoutBlanks = width;
    }
    return {begin, i, std::min(width, maxWidth)};
}

void breakLines(const std::vector<char32_t>& letters, Font& font, int width, std::vector<TextLine>& lines) {
    lines.clear();
    if (letters.empty()) return;
    for (size_t begin = 0;;) {
        lines.push_back(fitLine(letters, begin, font, width));
        begin = lines.back().end;
        if (begin == letters.size()) return;
        // A line feed belongs to no line. After one at the end of the text another, empty line
        // follows.
        if (letters[begin] == '\n') ++begin;
    }
}

}  // namespace eng
