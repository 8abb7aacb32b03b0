#pragma once

#include <string>

struct FT_FaceRec_;
struct FT_GlyphSlotRec_;

namespace eng {

// An opened font file, which serves all sizes. Without a face it has no letters.
class FontFile {
public:
    // By the name of the file or of the system font. The latter stands in for a file that is missing or broken, which is told
    // once. Files stay open until the process ends.
    static FontFile& find(const std::string& name);

    // At a size in pixels; valid until the next call. What the file lacks comes from the system font, or else from any
    // installed one. Null for what none has.
    FT_GlyphSlotRec_* load(char32_t letter, float size, bool withPicture);

    // In whole pixels.
    struct Heights {
        int ascent = 0, line = 0;
    };
    Heights getHeights(float size);

private:
    struct Installed;

    explicit FontFile(FT_FaceRec_* face) : _face(face) {}
    static FontFile* open(const std::string& path, int index);
    static FontFile& system();
    static FontFile* findInstalledWith(char32_t letter);

    FT_FaceRec_* atSize(float size);
    unsigned indexOf(char32_t letter) const;

    FT_FaceRec_* _face;
    float _size = 0;
};

}  // namespace eng
