#include "engine/text/Font.h"

#include "engine/platform/Files.h"
#include "engine/render/Graphics.h"
#include "engine/text/Label.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include <bit>
#include <cstdio>
#include FT_FREETYPE_H
#include <map>

namespace eng {

// An opened font file, which serves the fonts of all sizes. Without a face it has no letters.
class FontFile {
public:
    static FontFile& find(const std::string& name);
    static FontFile& system();

    // Null when it is no font whose letters are outlines.
    static FontFile* open(const std::string& path, int index) {
        static FT_Library library = nullptr;
        FT_Face face;
        if (!library && FT_Init_FreeType(&library)) return nullptr;
        if (FT_New_Face(library, path.c_str(), index, &face)) return nullptr;
        if (FT_IS_SCALABLE(face) && !FT_Select_Charmap(face, FT_ENCODING_UNICODE)) return new FontFile(face);
        FT_Done_Face(face);
        return nullptr;
    }

    FT_Face atSize(float size) {
        if (_face && size != _size) FT_Set_Char_Size(_face, 0, std::lround(size * 64), 72, 72);
        _size = size;
        return _face;
    }
    unsigned indexOf(char32_t code) const { return _face ? FT_Get_Char_Index(_face, code) : 0; }

private:
    explicit FontFile(FT_Face face) : _face(face) {}
    static FontFile* openSystem();
    static FontFile* openInstalled(FcPattern* font);

    FT_Face _face;
    float _size = 0;
};

FontFile& FontFile::find(const std::string& name) {
    if (name == Label::systemFont) return system();
    static auto* files = new std::unordered_map<std::string, FontFile*>;
    std::string path = Files::get().fullPath(name);
    auto [entry, isNew] = files->try_emplace(path.empty() ? name : path);
    if (isNew) {
        if (!path.empty()) entry->second = open(path, 0);
        if (!entry->second) {
            std::fprintf(stderr, "The font %s is %s; the system font stands in.\n", name.c_str(),
                         path.empty() ? "missing" : "broken");
        }
    }
    return entry->second ? *entry->second : system();
}

FontFile& FontFile::system() {
    static FontFile* file = openSystem();
    return *file;
}

// Null without Chinese and Latin letters.
FontFile* FontFile::openInstalled(FcPattern* font) {
    FcChar8* path;
    FcCharSet* letters;
    int index = 0;
    FcBool colored = FcFalse;
    FcPatternGetInteger(font, FC_INDEX, 0, &index);
    FcPatternGetBool(font, FC_COLOR, 0, &colored);
    if (colored || FcPatternGetString(font, FC_FILE, 0, &path) || FcPatternGetCharSet(font, FC_CHARSET, 0, &letters) ||
        !FcCharSetHasChar(letters, U'中') || !FcCharSetHasChar(letters, U'A')) {
        return nullptr;
    }
    return open(reinterpret_cast<const char*>(path), index);
}

// The installed font that comes nearest to the system font.
FontFile* FontFile::openSystem() {
    FontFile* found = nullptr;
    // A configuration of our own, since the shared one could not be given back.
    if (FcConfig* config = FcInitLoadConfigAndFonts()) {
        FcPattern* wanted = FcPatternCreate();
        FcPatternAddString(wanted, FC_FAMILY, reinterpret_cast<const FcChar8*>(Label::systemFont));
        FcPatternAddString(wanted, FC_LANG, reinterpret_cast<const FcChar8*>("zh-cn"));
        FcConfigSubstitute(config, wanted, FcMatchPattern);
        FcDefaultSubstitute(wanted);
        FcResult result;
        FcFontSet* fonts = FcFontSort(config, wanted, FcFalse, nullptr, &result);
        for (int i = 0; fonts && i < fonts->nfont && !found; ++i) found = openInstalled(fonts->fonts[i]);
        if (fonts) FcFontSetDestroy(fonts);
        FcPatternDestroy(wanted);
        FcConfigDestroy(config);
    }
    if (found) return found;
    std::fprintf(stderr, "No font with Chinese letters is installed; texts without a font file stay empty.\n");
    return new FontFile(nullptr);
}

Font& Font::find(const std::string& name, float size) {
    // A letter has to fit into a page; the lower end is where nothing can be read any more.
    size = std::clamp(size, 1.0f, 200.0f);
    static auto* fonts = new std::map<std::pair<FontFile*, float>, Font>;
    FontFile& file = FontFile::find(name);
    return fonts->try_emplace({&file, size}, file, size).first->second;
}

// A page has room for about a thousand Chinese letters, as many as the screens of one evening show.
Font::Font(FontFile& file, float size)
    : _file(file), _size(size), _pageSide(std::clamp(std::bit_ceil(static_cast<unsigned>(size * 32)), 256u, 1024u)) {
    if (FT_Face face = _file.atSize(size)) {
        _ascent = static_cast<int>(face->size->metrics.ascender >> 6);
        _lineHeight = _ascent - static_cast<int>(face->size->metrics.descender >> 6);
    }
}

const Font::Glyph& Font::glyph(char32_t code) {
    auto [entry, isNew] = _glyphs.try_emplace(code);
    Glyph& glyph = entry->second;
    if (!isNew) return glyph;

    unsigned index = _file.indexOf(code);
    FontFile& file = index ? _file : FontFile::system();
    if (!index) index = file.indexOf(code);
    FT_Face face = file.atSize(_size);
    // Hinting in the vertical only keeps the shapes of small Chinese letters.
    if (!face || FT_Load_Glyph(face, index, FT_LOAD_RENDER | FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP)) return glyph;
    const FT_GlyphSlot slot = face->glyph;
    const FT_Bitmap& bitmap = slot->bitmap;
    glyph.advance = static_cast<int>((slot->advance.x + 32) >> 6);
    if (bitmap.width == 0 || bitmap.rows == 0 || bitmap.pixel_mode != FT_PIXEL_MODE_GRAY) return glyph;

    glyph.width = std::min(static_cast<int>(bitmap.width) + 2, _pageSide);
    glyph.height = std::min(static_cast<int>(bitmap.rows) + 2, _pageSide);
    glyph.left = slot->bitmap_left - 1;
    glyph.bottom = slot->bitmap_top + 1 - glyph.height;
    addToPage(glyph, bitmap.buffer, bitmap.pitch);
    return glyph;
}

void Font::addToPage(Glyph& glyph, const uint8_t* coverage, int pitch) {
    Page* page = _pages.empty() ? nullptr : &_pages.back();
    if (page && page->nextX + glyph.width > _pageSide) {
        page->nextX = 0;
        page->nextY += std::exchange(page->rowHeight, 0);
    }
    if (!page || page->nextY + glyph.height > _pageSide) page = &_pages.emplace_back();
    // Most sizes show few letters, so a page grows downwards with them.
    const size_t filled = static_cast<size_t>(page->nextY + glyph.height) * _pageSide;
    if (filled > page->coverage.size()) page->coverage.resize(std::bit_ceil(filled));
    glyph.page = getPageCount() - 1;
    glyph.x = page->nextX;
    glyph.y = page->nextY;
    page->nextX += glyph.width;
    page->rowHeight = std::max(page->rowHeight, glyph.height);

    for (int row = 0; row < glyph.height - 2; ++row) {
        size_t place = static_cast<size_t>(glyph.y + 1 + row) * _pageSide + glyph.x + 1;
        std::copy_n(coverage + row * pitch, glyph.width - 2, &page->coverage[place]);
    }
    bool first = page->newLeft == page->newRight;
    page->newLeft = first ? glyph.x : std::min(page->newLeft, glyph.x);
    page->newTop = first ? glyph.y : std::min(page->newTop, glyph.y);
    page->newRight = std::max(first ? 0 : page->newRight, glyph.x + glyph.width);
    page->newBottom = std::max(first ? 0 : page->newBottom, glyph.y + glyph.height);
}

Image Font::cutNew(const Page& page) const {
    Image image{page.newRight - page.newLeft, page.newBottom - page.newTop, {}};
    image.pixels.reserve(static_cast<size_t>(image.width) * image.height * 4);
    for (int y = page.newTop; y < page.newBottom; ++y) {
        const uint8_t* row = &page.coverage[static_cast<size_t>(y) * _pageSide];
        for (int x = page.newLeft; x < page.newRight; ++x) image.pixels.insert(image.pixels.end(), 4, row[x]);
    }
    return image;
}

Texture* Font::getTexture(int index) {
    Page& page = _pages[static_cast<size_t>(index)];
    const int height = static_cast<int>(page.coverage.size()) / _pageSide;
    // One that was made before the window opened is not on the card.
    if (!page.texture || page.texture->getPixelsHigh() != height || (hasGraphics && !page.texture->getName())) {
        keepForFrame(page.texture.get());  // what was drawn with it in this frame is still to come
        page.texture = Texture::create({_pageSide, height, std::vector<uint8_t>(page.coverage.size() * 4)});
        page.newLeft = page.newTop = 0;
        page.newRight = _pageSide;
        page.newBottom = page.nextY + page.rowHeight;
    }
    if (page.newLeft < page.newRight) page.texture->updateRegion(page.newLeft, page.newTop, cutNew(page));
    page.newLeft = page.newRight = 0;
    return page.texture;
}

void Font::paint(const Glyph& glyph, Image& image, int x, int y) const {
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
