#pragma once

#include "engine/render/Texture.h"
#include "engine/text/FontFile.h"

namespace eng {

// The letters of a font file that texts have needed so far, drawn at one size. They lie in pictures (pages) that all texts share,
// so that these are drawn together. When all pages together grow too large, those go that were not seen for longest.
class LetterSheet {
public:
    struct Glyph {
        int page = -1;                            // none for what shows nothing
        int x = 0, y = 0, width = 0, height = 0;  // in the page, y down, with a transparent border
        int left = 0, bottom = 0;                 // of that box, seen from the pen on the base line, y up
    };

    // The size is in pixels; it is rounded a little, so that not every scale has letters of its own. Sheets stay until the
    // process ends, their pages do not.
    static LetterSheet& find(FontFile& file, float size);
    LetterSheet(FontFile& file, float size);

    // Valid until the version changes: a page has gone then, and its letters with it.
    const Glyph& getGlyph(char32_t letter);
    unsigned getVersion() const { return _version; }

    int getPageCount() const { return static_cast<int>(_pages.size()); }
    int getPageSide() const { return _pageSide; }
    // For drawing. Brings letters that are new in the page to the graphics card. Null when the page has gone.
    Texture* getTexture(int page);
    // Draws a letter in white; x and y are those of its box in the image.
    void paint(const Glyph& glyph, Image& image, int x, int y) const;

    // The pixels of all sheets. Each takes five bytes.
    static size_t countPixels();
    static constexpr size_t mostPixels = 8'000'000;

private:
    struct Page {
        std::vector<uint8_t> coverage;  // empty once the page has gone
        RefPtr<Texture> texture;
        uint64_t lastSeen = 0;
        int nextX = 0, nextY = 0, rowHeight = 0;
        int newLeft = 0, newTop = 0, newRight = 0, newBottom = 0;  // around the letters that the texture lacks
    };

    void addToPage(Glyph& glyph, const uint8_t* coverage, int pitch);
    Page& startPage();
    void drop(int page);
    static void makeRoom();
    Image cut(const Page& page, int left, int top, int right, int bottom) const;

    FontFile& _file;
    float _size;
    int _pageSide;
    std::unordered_map<char32_t, Glyph> _glyphs;
    std::vector<Page> _pages;
    int _filling = -1;  // the page that takes new letters
    unsigned _version = 0;
};

}  // namespace eng
