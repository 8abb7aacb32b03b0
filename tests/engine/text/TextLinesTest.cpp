/*
 * Checks the two steps from raw bytes to lines: decodeText turns UTF-8 into letters, replacing
 * what is broken, and breakLines cuts those letters into ranges that fit a width. Both tests run
 * tables of cases and turn the results back into UTF-8 to compare them.
 */
#include "engine/text/TextLines.h"

#include "engine/text/Label.h"

#include <gmock/gmock.h>
#include <utf8.h>

using namespace eng;

static std::string encode(const std::vector<char32_t>& letters, size_t begin, size_t end) {
    std::string text;
    for (; begin < end; ++begin) utf8::append(letters[begin], text);
    return text;
}

TEST(TextLines, DecodesBrokenTextToItsEnd) {
    // Each broken sequence becomes one replacement sign, and reading goes on at the next byte that
    // can begin a letter, so the z survives. The last text is split before its c because a hex
    // escape would otherwise take the c as a further digit.
    const std::pair<std::string, std::string> cases[] = {
        {"a\xe4\xb8z", "a�z"},    // cut in the middle of a letter
        {"a\xffz\x80", "a�z�"},   // bytes that begin nothing
        {"\xed\xa0\x80z", "�z"},  // half of a pair from UTF-16
        {"中\xe4", "中�"},        // cut at the end
        {"a\tb\r\n\xef\xbb\xbf"
         "c",
         "a b\nc"},  // what is never shown
    };
    for (auto& [text, expected] : cases) {
        std::vector<char32_t> letters;
        decodeText(text, letters);
        EXPECT_EQ(encode(letters, 0, letters.size()), expected);
    }
}

TEST(TextLines, BreaksChineseAndLatin) {
    Font& font = Font::find(Label::systemFont, 20);
    const int chinese = font.getAdvance(U'中');
    // Adds up single bytes, so it is right for ASCII only. Widths taken from the font keep the
    // cases independent of its measures.
    auto latin = [&font](std::string_view text) {
        int width = 0;
        for (char letter : text) width += font.getAdvance(static_cast<char32_t>(letter));
        return width;
    };
    using Lines = std::vector<std::string>;
    // A comma or closing bracket may not begin a line, nor an opening bracket end one. With room
    // for three, 中文中 would fit, but the comma would then come first, so 中 moves down with it.
    // Spaces at a line's end may stand beyond the width, and a word is cut only if it is too long
    // for a whole line.
    const struct {
        std::string text;
        int width;
        Lines lines;
    } cases[] = {
        {"", 100, {}},
        {"中文中文中", 2 * chinese, {"中文", "中文", "中"}},
        {"中文中，文", 3 * chinese, {"中文", "中，文"}},
        {"中文（中文）。", 3 * chinese, {"中文", "（中", "文）。"}},
        {"中\n\n文\n", 100, {"中", "", "文", ""}},
        {"win the war", latin("win the"), {"win the ", "war"}},
        {"win  the war", latin("war"), {"win  ", "the ", "war"}},
        {"warlit", latin("warl"), {"warl", "it"}},
        {"中war", chinese + latin("wa"), {"中", "war"}},
        {"中文", 1, {"中", "文"}},  // never less than a letter
    };
    for (auto& [text, width, expected] : cases) {
        std::vector<char32_t> letters;
        std::vector<TextLine> lines;
        decodeText(text, letters);
        breakLines(letters, font, width, lines);
        Lines found;
        for (const TextLine& line : lines) found.push_back(encode(letters, line.begin, line.end));
        EXPECT_EQ(found, expected) << text;
    }
}
