// A frame of 200 labels of which 20 change their text, against FreeType and bare OpenGL ES: the letters in one texture,
// all texts in one vertex buffer. It may take twice as much of the processor. A frame in which nothing changes allocates nothing,
// and neither uploads a picture.
#include "bench/Allocations.h"
#include "bench/SideBySide.h"
#include "bench/engine/BareQuads.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"
#include "engine/text/Label.h"

#include <GLES2/gl2.h>
#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include FT_FREETYPE_H

using namespace eng;

namespace {

constexpr int labelCount = 200, changedEvery = 10, framesAtOnce = 30, fontSize = 20;

// The number stays between 10 and 99, so every text has the 9 characters of textLength. Label 5 in
// frame 87 shows 10 + 92 % 90 = 12.
std::string textOf(int label, int frame) { return "Troops " + std::to_string(10 + (label + frame) % 90); }
// Eight columns and 25 rows: label 199 stands at 700, 456, still inside the 800 by 480 points that
// BareQuads projects.
Vec2 placeOf(int label) { return {static_cast<float>(label % 8 * 100), static_cast<float>(label / 8 * 19)}; }

// The engine's side: one scene of labels, stepped through the stage. The labels are kept as plain
// pointers, so the scene has to live as long as this object is used.
class Labels {
public:
    explicit Labels(bool changing) : _changing(changing) {
        Scene* scene = Scene::create();
        for (int i = 0; i < labelCount; ++i) {
            Label* label = Label::create(textOf(i, 0), Label::systemFont, fontSize);
            // The position then means the low left corner, as it does for Bare.
            label->setAnchorPoint({0, 0});
            label->setPosition(placeOf(i));
            scene->addChild(label);
            _labels.push_back(label);
        }
        Stage::get().runScene(scene);
    }

    void frame() {
        ++_frame;
        // Changes labels 0, 10, 20 and so on up to 190. When nothing is to change, the loop ends
        // before its first turn.
        for (int i = 0; _changing && i < labelCount; i += changedEvery) {
            _labels[static_cast<size_t>(i)]->setString(textOf(i, _frame));
        }
        Stage::get().step();
        uploads += Stage::get().getRenderer().getCounts().textureUploads;
    }

    int uploads = 0;

private:
    bool _changing;
    int _frame = 0;
    std::vector<Label*> _labels;
};

// The bare side: the letters are drawn into one texture at the start, and a text is then only a
// row of quads that point into it. A frame rewrites the quads of the changed labels, but uploads
// those of all labels.
class Bare {
public:
    explicit Bare(bool changing) : _changing(changing) {
        // Has to come before write, which reads the boxes and advances of the letters.
        drawLetters();
        for (int i = 0; i < labelCount; ++i) write(i, textOf(i, 0));
    }

    void frame() {
        ++_frame;
        for (int i = 0; _changing && i < labelCount; i += changedEvery) write(i, textOf(i, _frame));
        _drawer.drawFrame(_texture, _quads);
    }

private:
    static constexpr int textLength = 9, textureWidth = 512, textureHeight = 32;
    struct Letter {
        Rect box;  // in the texture
        Vec2 fromPen;
        float advance;
    };

    static std::string installedFont() {
        FcPattern* wanted = FcNameParse(reinterpret_cast<const FcChar8*>("Helvetica:lang=zh-cn"));
        // Both substitutions have to be done before FcFontMatch, which compares the completed
        // pattern with the installed fonts.
        FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
        FcDefaultSubstitute(wanted);
        FcResult result;
        FcPattern* font = FcFontMatch(nullptr, wanted, &result);
        FcChar8* path = nullptr;
        FcPatternGetString(font, FC_FILE, 0, &path);
        // Without a path, FT_New_Face fails and drawLetters aborts.
        return path ? reinterpret_cast<const char*>(path) : "";
    }

    void drawLetters() {
        FT_Library library;
        FT_Face face;
        if (FT_Init_FreeType(&library) || FT_New_Face(library, installedFont().c_str(), 0, &face)) std::abort();
        FT_Set_Pixel_Sizes(face, 0, fontSize);
        // The pixels start as zeros, so what no letter covers stays transparent.
        Image image{textureWidth, textureHeight, std::vector<uint8_t>(textureWidth * textureHeight * 4)};
        // One empty column stands before each letter, which keeps a neighbour's edge out of its
        // quad.
        int x = 1;
        // These are the characters that textOf uses. One that is new there is needed here too, or
        // its entry in _letters stays blank.
        for (char code : std::string("Trops 0123456789")) {
            FT_Load_Char(face, static_cast<FT_ULong>(code), FT_LOAD_RENDER | FT_LOAD_TARGET_LIGHT);
            const FT_GlyphSlot slot = face->glyph;
            const int width = static_cast<int>(slot->bitmap.width), height = static_cast<int>(slot->bitmap.rows);
            for (int i = 0; i < width * height; ++i) {
                // Goes through the bitmap row by row: in a letter 5 wide, i = 12 is row 2, column
                // 2, and lands at 2 * 512 + x + 2.
                int pixel = i / width * textureWidth + x + i % width;
                // The coverage goes into all four channels, which makes white multiplied by its
                // alpha, as the blending in BareQuads expects. Rows of the bitmap are pitch bytes
                // apart, which may be more than its width.
                std::fill_n(&image.pixels[static_cast<size_t>(pixel) * 4], 4,
                            slot->bitmap.buffer[i / width * slot->bitmap.pitch + i % width]);
            }
            // bitmap_top counts from the baseline up to the top row, so a letter with top 10 and
            // height 14 begins 4 below the baseline. The advance comes in 64ths of a pixel: 704 >>
            // 6 is 11.
            _letters[static_cast<size_t>(code)] = {Rect(x, 0, width, height), Vec2(slot->bitmap_left, slot->bitmap_top - height),
                                                   static_cast<float>(slot->advance.x >> 6)};
            x += width + 1;
        }
        // Frees the face along with the library. The image has its own copy of the letters by now.
        FT_Done_FreeType(library);
        _texture = Texture::create(image);
    }

    void write(int label, const std::string& text) {
        // The pen runs along the baseline, 6 above the low edge of the label, as letters like p
        // reach below it.
        Vec2 pen = placeOf(label) + Vec2{0, 6};
        for (size_t i = 0; i < text.size(); ++i) {
            const auto& [box, fromPen, advance] = _letters[static_cast<size_t>(text[i])];
            const Vec2 low = pen + fromPen, high = low + box.size;
            const float left = box.getMinX() / textureWidth, right = box.getMaxX() / textureWidth;
            // Rows of the picture count downwards, so the low corners take the box's largest y.
            // The high ones take 0, where every box begins.
            const float bottom = box.getMaxY() / textureHeight;
            // Each label owns textLength quads: label 3 has 27 to 35. A longer text would run into
            // the next label's.
            _quads[static_cast<size_t>(label * textLength) + i] = {{low, {left, bottom}, {}},
                                                                   {{high.x, low.y}, {right, bottom}, {}},
                                                                   {{low.x, high.y}, {left, 0}, {}},
                                                                   {high, {right, 0}, {}}};
            pen.x += advance;
        }
    }

    bool _changing;
    int _frame = 0;
    BareQuads _drawer{labelCount * textLength};
    RefPtr<Texture> _texture;
    // Indexed by character code, so only ASCII fits.
    std::vector<Letter> _letters = std::vector<Letter>(128);
    std::vector<Quad> _quads = std::vector<Quad>(labelCount * textLength);
};

// The closure refers to the drawer, which must outlive it. glFinish waits for the drawing, so that
// neither side's work falls into the other's turn.
auto frames(auto& drawer) {
    return [&drawer] {
        for (int i = 0; i < framesAtOnce; ++i) drawer.frame();
        glFinish();
    };
}

// Both take turns, so that what else the machine does hits both.
void labelsAgainstFreeType(benchmark::State& state, bool changing) {
    // The stage has to be open before either side is built, since both need its OpenGL context. A
    // stage that is already open is used again.
    if (!Stage::get().isOpen() && !Stage::get().open({.headless = true})) return state.SkipWithError("no window");
    Labels labels(changing);
    Bare bare(changing);
    Cost warmUp, ours, theirs;
    // When texts change, 3 times 30 frames take label 0 through all 90 numbers.
    for (int i = 0; i < 3; ++i) warmUp.add(frames(labels));  // until every letter has been shown
    warmUp.add(frames(bare));
    size_t allocated = 0;
    // Forgets the uploads of the warm-up, in which the letters are new.
    labels.uploads = 0;
    for (auto _ : state) {
        // Read just before and after our turn, so that what the bare side allocates doesn't count.
        size_t before = allocations;
        ours.add(frames(labels));
        allocated += allocations - before;
        theirs.add(frames(bare));
    }
    auto count = static_cast<double>(state.iterations()) * framesAtOnce;
    state.counters["ms"] = ours.wall / count * 1000;
    state.counters["bare_ms"] = theirs.wall / count * 1000;
    state.counters["processor_ratio"] = ours.processor / theirs.processor;
    state.counters["wall_ratio"] = ours.wall / theirs.wall;
    state.counters["uploads"] = labels.uploads / count;
    state.counters["allocations"] = static_cast<double>(allocated) / count;
}

}  // namespace

BENCHMARK_CAPTURE(labelsAgainstFreeType, changing, true)->Unit(benchmark::kMillisecond)->MinTime(4);
BENCHMARK_CAPTURE(labelsAgainstFreeType, still, false)->Unit(benchmark::kMillisecond)->MinTime(4);
