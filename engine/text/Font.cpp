/*
 * Keeps one Font for each pair of font file and size, and remembers the advance of each letter
 * once it has been measured.
 */
#include "engine/text/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include <map>

namespace eng {

Font& Font::find(const std::string& name, float size) {
    // Limited before the lookup, so that sizes 0 and 1 share one entry.
    size = std::clamp(size, 1.0f, 200.0f);
    static auto* fonts = new std::map<std::pair<FontFile*, float>, Font>;
    FontFile& file = FontFile::find(name);
    // A map never moves its entries, so references handed out earlier stay valid.
    return fonts->try_emplace({&file, size}, file, size).first->second;
}

Font::Font(FontFile& file, float size) : _file(file), _size(size), _heights(file.getHeights(size)) {}

int Font::getAdvance(char32_t letter) {
    auto [entry, isNew] = _advances.try_emplace(letter);
    if (!isNew) return entry->second;
    const FT_GlyphSlot glyph = _file.load(letter, _size, false);
    // FreeType counts in 1/64: an advance of 672 is 10.5 and rounds to 11. The 0 for a missing
    // letter is remembered too.
    return entry->second = glyph ? static_cast<int>((glyph->advance.x + 32) >> 6) : 0;
}

}  // namespace eng
