#pragma once

#include "engine/render/Texture.h"

#include <unordered_map>

namespace eng {

class FontFile;

// A font at one size, with the letters that texts have needed so far. They lie in pictures (pages) that all texts of
// the font share, so that these are drawn together.
class Font {
public:
    struct Glyph {
        int page = -1;                            // none for what shows nothing
        int x = 0, y = 0, width = 0, height = 0;  // in the page, y down, with a transparent border
        int left = 0, bottom = 0;                 // of that box, seen from the pen on the base line, y up
        int advance = 0;
    };

    // By the name of a font file or of the system font. The latter stands in for a file that is missing or broken,
    // which is told once. Fonts stay until the process ends.
    static Font& find(const std::string& name, float size);
    Font(FontFile& file, float size);

    // Valid for as long as the font. What the file lacks comes from the system font.
    const Glyph& glyph(char32_t code);
    int getAscent() const { return _ascent; }
    int getLineHeight() const { return _lineHeight; }

    int getPageCount() const { return static_cast<int>(_pages.size()); }
    int getPageSide() const { return _pageSide; }
    // Brings letters that are new in the page to the graphics card.
    Texture* getTexture(int page);
    // Draws a letter in white; x and y are those of its box in the image.
    void paint(const Glyph& glyph, Image& image, int x, int y) const;

private:
    struct Page {
        std::vector<uint8_t> coverage;
        RefPtr<Texture> texture;
        int nextX = 0, nextY = 0, rowHeight = 0;
        int newLeft = 0, newTop = 0, newRight = 0, newBottom = 0;  // around the letters that the texture lacks
    };

    void addToPage(Glyph& glyph, const uint8_t* coverage, int pitch);
    Image cutNew(const Page& page) const;

    FontFile& _file;
    float _size;
    int _ascent = 0, _lineHeight = 0, _pageSide;
    std::unordered_map<char32_t, Glyph> _glyphs;
    std::vector<Page> _pages;
};

}  // namespace eng
