/*
 * Opens font files with FreeType and finds replacements among the installed fonts through
 * fontconfig. A name leads through find() to one shared FontFile, and load() then looks for a
 * letter in that file, in the system font and at last in the installed ones. A face holds one size
 * and one glyph at a time, so atSize() has to come before metrics or glyphs are read. Opened files
 * are never freed, which keeps the references to them valid.
 */
#include "engine/text/FontFile.h"

#include "engine/platform/Files.h"
#include "engine/text/Label.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include <cstdio>
#include FT_FREETYPE_H

namespace eng {

// ---------------------------------------------------------------- installed fonts

// One that can be drawn here, opened when it is needed.
struct FontFile::Installed {
    std::string path;
    int index = 0;
    // A reference of its own to fontconfig's set, which tells what the font holds without opening
    // it.
    FcCharSet* letters = nullptr;
    FontFile* file = nullptr;
    // Remembers a failed opening, so that the file is not tried again for every letter.
    bool isBroken = false;

    bool has(char32_t letter) const { return !isBroken && FcCharSetHasChar(letters, letter); }
    FontFile* open() {
        if (!file && !isBroken) file = FontFile::open(path, index);
        isBroken = !file;
        return file;
    }

    // The one that comes nearest to the system font first.
    static std::vector<Installed>& all() {
        // Listed once per process; fonts installed later are not seen.
        static auto* fonts = new std::vector(list());
        return *fonts;
    }

private:
    static std::vector<Installed> list() {
        std::vector<Installed> fonts;
        // A configuration of our own, since the shared one could not be given back.
        FcConfig* config = FcInitLoadConfigAndFonts();
        if (!config) return fonts;
        FcPattern* wanted = FcPatternCreate();
        FcPatternAddString(wanted, FC_FAMILY, reinterpret_cast<const FcChar8*>(Label::systemFont));
        FcPatternAddString(wanted, FC_LANG, reinterpret_cast<const FcChar8*>("zh-cn"));
        // Both substitutions have to come before the sort, which expects a completed pattern.
        FcConfigSubstitute(config, wanted, FcMatchPattern);
        FcDefaultSubstitute(wanted);
        FcResult result;
        // FcFalse keeps fonts that add no new letters to those before them.
        FcFontSet* sorted = FcFontSort(config, wanted, FcFalse, nullptr, &result);
        for (int i = 0; sorted && i < sorted->nfont; ++i) {
            FcPattern* font = sorted->fonts[i];
            FcChar8* path;
            FcCharSet* letters;
            Installed found;
            FcBool isColored = FcFalse;
            FcPatternGetInteger(font, FC_INDEX, 0, &found.index);
            FcPatternGetBool(font, FC_COLOR, 0, &isColored);
            // The getters return 0 for success, so anything else means that the entry is missing
            // and the font is left out.
            if (isColored || FcPatternGetString(font, FC_FILE, 0, &path) || FcPatternGetCharSet(font, FC_CHARSET, 0, &letters))
                continue;
            found.path = reinterpret_cast<const char*>(path);
            // Path and letters belong to the pattern. The path was copied, and this takes a
            // reference, so both outlive the set and the configuration.
            found.letters = FcCharSetCopy(letters);
            fonts.push_back(std::move(found));
        }
        if (sorted) FcFontSetDestroy(sorted);
        FcPatternDestroy(wanted);
        FcConfigDestroy(config);
        return fonts;
    }
};

// Takes the nearest font that has both a Chinese and a Latin letter and can be opened. Failing
// that, a file without a face serves, which has no letters and heights of 0.
FontFile& FontFile::system() {
    static FontFile* file = [] {
        for (Installed& font : Installed::all()) {
            if (font.has(U'中') && font.has(U'A') && font.open()) return font.file;
        }
        std::fprintf(stderr, "No font with Chinese letters is installed; texts without a font file stay empty.\n");
        return new FontFile(nullptr);
    }();
    return *file;
}

FontFile* FontFile::findInstalledWith(char32_t letter) {
    for (Installed& font : Installed::all()) {
        // The installed list is asked first because it costs no opening; the opened face then has
        // to confirm the letter, since load() needs its index.
        if (font.has(letter) && font.open() && font.file->indexOf(letter)) return font.file;
    }
    return nullptr;
}

// ---------------------------------------------------------------- files

FontFile& FontFile::find(const std::string& name) {
    if (name == Label::systemFont) return system();
    static auto* files = new std::unordered_map<std::string, FontFile*>;
    std::string path = Files::get().fullPath(name);
    // Keyed by the full path, so two names for one file share it. A missing file is keyed by its
    // name, and its null entry keeps the message from being repeated.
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

// Null when it is no font whose letters are outlines.
FontFile* FontFile::open(const std::string& path, int index) {
    // One library serves all faces and is started with the first font.
    static FT_Library library = nullptr;
    FT_Face face;
    if (!library && FT_Init_FreeType(&library)) return nullptr;
    if (FT_New_Face(library, path.c_str(), index, &face)) return nullptr;
    // FreeType returns 0 for success. A face that is refused here is closed again below.
    if (FT_IS_SCALABLE(face) && !FT_Select_Charmap(face, FT_ENCODING_UNICODE)) return new FontFile(face);
    FT_Done_Face(face);
    return nullptr;
}

FT_Face FontFile::atSize(float size) {
    // The size goes in as 1/64 points, and at 72 dpi a point is a pixel: 12.5 becomes 800. An
    // unchanged size is not set again.
    if (_face && size != _size) FT_Set_Char_Size(_face, 0, std::lround(size * 64), 72, 72);
    _size = size;
    return _face;
}

// 0 stands for a letter that the font lacks.
unsigned FontFile::indexOf(char32_t letter) const { return _face ? FT_Get_Char_Index(_face, letter) : 0; }

FontFile::Heights FontFile::getHeights(float size) {
    const FT_Face face = atSize(size);
    if (!face) return {};
    const auto ascent = static_cast<int>(face->size->metrics.ascender >> 6);
    // The descender is negative below the base line: 960 and -256 in 1/64 pixels give an ascent of
    // 15 and a line of 15 + 4 = 19.
    return {ascent, ascent - static_cast<int>(face->size->metrics.descender >> 6)};
}

FT_GlyphSlot FontFile::load(char32_t letter, float size, bool withPicture) {
    FontFile* file = this;
    if (!file->indexOf(letter)) file = &system();
    if (!file->indexOf(letter)) file = findInstalledWith(letter);
    if (!file) return nullptr;
    const FT_Face face = file->atSize(size);
    // Hinting in the vertical only keeps the shapes of small Chinese letters.
    const int flags = FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP | (withPicture ? FT_LOAD_RENDER : 0);
    // The glyph slot belongs to the face and is overwritten by its next load.
    return FT_Load_Glyph(face, file->indexOf(letter), flags) ? nullptr : face->glyph;
}

}  // namespace eng
