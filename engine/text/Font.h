#pragma once

#include "engine/text/LetterSheet.h"

namespace eng {

// A font at the size of the design. It measures texts, which take the same room at whatever scale they are seen.
class Font {
public:
    // By the name of a font file or of the system font. Fonts stay until the process ends.
    static Font& find(const std::string& name, float size);
    Font(FontFile& file, float size);

    // How far the next letter stands away; 0 for what no installed font has.
    int getAdvance(char32_t letter);
    int getAscent() const { return _heights.ascent; }
    int getLineHeight() const { return _heights.line; }

    // The letters as they are drawn when a point takes so many pixels.
    LetterSheet& getSheet(float pixelsPerPoint) const { return LetterSheet::find(_file, _size * pixelsPerPoint); }

private:
    FontFile& _file;
    float _size;
    FontFile::Heights _heights;
    std::unordered_map<char32_t, int> _advances;
};

}  // namespace eng
