/*
 * Draws the letters of a font file when they are first asked for, packs them in rows into pages of
 * coverage bytes, and copies these to textures for drawing. getGlyph() fills the pages and
 * getTexture() uploads what was added since its last call, so glyphs have to be fetched before the
 * texture of their page. All sheets share one clock and one limit on pixels: starting a page in
 * one sheet may drop a page of another, whose version then rises.
 */
#include "engine/text/LetterSheet.h"

#include <ft2build.h>
#include <bit>
#include FT_FREETYPE_H
#include <map>

namespace eng {

// A map does not move its entries when it grows, so the references that find() gives out, and the
// sheet pointers kept by texture callbacks, stay valid.
static std::map<std::pair<FontFile*, float>, LetterSheet>& allSheets() {
    static auto* sheets = new std::map<std::pair<FontFile*, float>, LetterSheet>;
    return *sheets;
}

// Grows with everything that is seen.
static uint64_t now() {
    static uint64_t time = 0;
    return ++time;
}

LetterSheet& LetterSheet::find(FontFile& file, float size) {
    // A letter has to fit into a page; the lower end is where nothing can be read any more.
    size = std::clamp(std::round(size * 2) / 2, 1.0f, 500.0f);
    // Rounded to half pixels, 12.3 and 12.6 both become 12.5 and share a sheet. That sheet has
    // pages 512 wide, since 12.5 * 32 = 400 is raised to the next power of two.
    return allSheets().try_emplace({&file, size}, file, size).first->second;
}

// A page has room for about a thousand small letters, as many as the screens of one evening show.
LetterSheet::LetterSheet(FontFile& file, float size)
    : _file(file), _size(size), _pageSide(std::clamp(std::bit_ceil(static_cast<unsigned>(size * 32)), 256u, 1024u)) {}

const LetterSheet::Glyph& LetterSheet::getGlyph(char32_t letter) {
    // The entry is made before the letter is drawn, with page -1. If drawing fails or shows
    // nothing it stays like that, and the font is not asked again. The -1 also protects the entry
    // while addToPage() makes room: drop() erases by page number, so it cannot take the glyph that
    // is being filled.
    auto [entry, isNew] = _glyphs.try_emplace(letter);
    Glyph& glyph = entry->second;
    if (!isNew) {
        // Whoever asks is about to show it.
        if (glyph.page >= 0) _pages[static_cast<size_t>(glyph.page)].lastSeen = now();
        return glyph;
    }
    const FT_GlyphSlot slot = _file.load(letter, _size, true);
    if (!slot) return glyph;
    const FT_Bitmap& bitmap = slot->bitmap;
    if (bitmap.width == 0 || bitmap.rows == 0 || bitmap.pixel_mode != FT_PIXEL_MODE_GRAY) return glyph;

    // Two more for a border of one pixel on either side; what is larger than a page is cut off at
    // the right and the bottom.
    glyph.width = std::min(static_cast<int>(bitmap.width) + 2, _pageSide);
    glyph.height = std::min(static_cast<int>(bitmap.rows) + 2, _pageSide);
    glyph.left = slot->bitmap_left - 1;
    // With 10 rows that stand on the base line (bitmap_top 10) the height is 12 and the bottom -1:
    // the border hangs below the line.
    glyph.bottom = slot->bitmap_top + 1 - glyph.height;
    addToPage(glyph, bitmap.buffer, bitmap.pitch);
    return glyph;
}

// ---------------------------------------------------------------- pages

size_t LetterSheet::countPixels() {
    size_t pixels = 0;
    for (const auto& [key, sheet] : allSheets()) {
        for (const Page& page : sheet._pages) pixels += page.coverage.size();
    }
    return pixels;
}

void LetterSheet::drop(int index) {
    Page& page = _pages[static_cast<size_t>(index)];
    keepForFrame(page.texture.get());  // it may have been drawn with in this frame
    // The slot stays, empty, because glyphs and texture callbacks know pages by their index;
    // erasing it would shift the pages behind it. startPage() uses it again.
    page = Page{};
    std::erase_if(_glyphs, [index](const auto& entry) { return entry.second.page == index; });
    if (_filling == index) _filling = -1;
    ++_version;
}

// Drops the page with the smallest lastSeen among all sheets until the limit is kept. It runs
// before a page is started, not when one grows, so the sum may pass the limit in between. While it
// is exceeded some page has coverage, so an owner is found.
void LetterSheet::makeRoom() {
    while (countPixels() > mostPixels) {
        LetterSheet* owner = nullptr;
        int oldest = 0;
        uint64_t lastSeen = 0;
        for (auto& [key, sheet] : allSheets()) {
            for (int i = 0; i < sheet.getPageCount(); ++i) {
                const Page& page = sheet._pages[static_cast<size_t>(i)];
                if (page.coverage.empty() || (owner && page.lastSeen > lastSeen)) continue;
                owner = &sheet;
                oldest = i;
                lastSeen = page.lastSeen;
            }
        }
        owner->drop(oldest);
    }
}

LetterSheet::Page& LetterSheet::startPage() {
    makeRoom();
    const auto gone = std::ranges::find_if(_pages, [](const Page& page) { return page.coverage.empty(); });
    // Without an empty slot this is the old page count, which is the index that emplace_back()
    // gives the new page.
    _filling = static_cast<int>(gone - _pages.begin());
    return gone == _pages.end() ? _pages.emplace_back() : *gone;
}

void LetterSheet::addToPage(Glyph& glyph, const uint8_t* coverage, int pitch) {
    Page* page = _filling < 0 ? nullptr : &_pages[static_cast<size_t>(_filling)];
    if (page && page->nextX + glyph.width > _pageSide) {
        page->nextX = 0;
        page->nextY += std::exchange(page->rowHeight, 0);
    }
    if (!page || page->nextY + glyph.height > _pageSide) page = &startPage();
    // Most sizes show few letters, so a page grows downwards with them.
    const size_t filled = static_cast<size_t>(page->nextY + glyph.height) * _pageSide;
    // With a side of 512, 20 rows need 10240 bytes and get 16384, which is 32 rows. As the side is
    // a power of two, this gives whole rows and never more than a square page. The new bytes are
    // zero, so the borders need no painting.
    if (filled > page->coverage.size()) page->coverage.resize(std::bit_ceil(filled));
    page->lastSeen = now();
    glyph.page = _filling;
    glyph.x = page->nextX;
    glyph.y = page->nextY;
    page->nextX += glyph.width;
    page->rowHeight = std::max(page->rowHeight, glyph.height);

    for (int row = 0; row < glyph.height - 2; ++row) {
        size_t place = static_cast<size_t>(glyph.y + 1 + row) * _pageSide + glyph.x + 1;
        std::copy_n(coverage + row * pitch, glyph.width - 2, &page->coverage[place]);
    }
    // Equal edges mean that nothing waits for upload. Otherwise the box is widened to hold both: 0
    // to 10 and 10 to 22 become 0 to 22.
    bool first = page->newLeft == page->newRight;
    page->newLeft = first ? glyph.x : std::min(page->newLeft, glyph.x);
    page->newTop = first ? glyph.y : std::min(page->newTop, glyph.y);
    page->newRight = std::max(first ? 0 : page->newRight, glyph.x + glyph.width);
    page->newBottom = std::max(first ? 0 : page->newBottom, glyph.y + glyph.height);
}

Image LetterSheet::cut(const Page& page, int left, int top, int right, int bottom) const {
    Image image{right - left, bottom - top, {}};
    image.pixels.reserve(static_cast<size_t>(image.width) * image.height * 4);
    for (int y = top; y < bottom; ++y) {
        const uint8_t* row = &page.coverage[static_cast<size_t>(y) * _pageSide];
        // The coverage goes into all four channels, which is white already multiplied by its
        // alpha.
        for (int x = left; x < right; ++x) image.pixels.insert(image.pixels.end(), 4, row[x]);
    }
    return image;
}

Texture* LetterSheet::getTexture(int index) {
    Page& page = _pages[static_cast<size_t>(index)];
    if (page.coverage.empty()) return nullptr;
    page.lastSeen = now();
    const int height = static_cast<int>(page.coverage.size()) / _pageSide;
    // A page that has grown needs a larger texture, which is painted whole and so leaves no new
    // letters to upload.
    if (!page.texture || page.texture->getPixelsHigh() != height) {
        keepForFrame(page.texture.get());  // what was drawn with it in this frame is still to come
        const auto paintAll = [this, index, height] {
            const Page& painted = _pages[static_cast<size_t>(index)];  // perhaps another one
            const size_t size = static_cast<size_t>(_pageSide) * height;
            return painted.coverage.size() < size ? Image{} : cut(painted, 0, 0, _pageSide, height);
        };
        page.texture = Texture::create(paintAll(), paintAll);
        page.newLeft = page.newRight = 0;
    }
    if (page.newLeft < page.newRight) {
        page.texture->updateRegion(page.newLeft, page.newTop,
                                   cut(page, page.newLeft, page.newTop, page.newRight, page.newBottom));
    }
    page.newLeft = page.newRight = 0;
    return page.texture;
}

// The glyph must still be valid, since a dropped page has no coverage to read. Parts outside the
// image are skipped: with x = -3 the columns start at 3.
void LetterSheet::paint(const Glyph& glyph, Image& image, int x, int y) const {
    if (glyph.page < 0) return;
    const Page& page = _pages[static_cast<size_t>(glyph.page)];
    for (int row = std::max(0, -y); row < std::min(glyph.height, image.height - y); ++row) {
        for (int column = std::max(0, -x); column < std::min(glyph.width, image.width - x); ++column) {
            uint8_t coverage = page.coverage[(glyph.y + row) * _pageSide + glyph.x + column];
            uint8_t* pixel = &image.pixels[((y + row) * image.width + x + column) * 4];
            // Neighbours may overlap in their borders.
            std::fill_n(pixel, 4, std::max(*pixel, coverage));
        }
    }
}

}  // namespace eng
