// A frame of 200 labels of which 20 change their text, against FreeType and bare OpenGL ES: the letters in one texture,
// all texts in one vertex buffer. A frame in which nothing changes allocates nothing, and neither uploads a picture.
#include "bench/SideBySide.h"
#include "engine/render/Program.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"
#include "engine/text/Label.h"

#include <GLES2/gl2.h>
#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include FT_FREETYPE_H

#include <cstddef>
#include <cstdlib>
#include <new>

using namespace eng;

static size_t allocations = 0;

[[gnu::noinline]] void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace {

constexpr int labelCount = 200, changedEvery = 10, framesAtOnce = 30, fontSize = 20;

std::string textOf(int label, int frame) { return "Troops " + std::to_string(10 + (label + frame) % 90); }
Vec2 placeOf(int label) { return {static_cast<float>(label % 8 * 100), static_cast<float>(label / 8 * 19)}; }

class Labels {
public:
    explicit Labels(bool changing) : _changing(changing) {
        Scene* scene = Scene::create();
        for (int i = 0; i < labelCount; ++i) {
            Label* label = Label::create(textOf(i, 0), Label::systemFont, fontSize);
            label->setAnchorPoint({0, 0});
            label->setPosition(placeOf(i));
            scene->addChild(label);
            _labels.push_back(label);
        }
        Stage::get().runScene(scene);
    }

    void frame() {
        ++_frame;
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

class Bare {
public:
    explicit Bare(bool changing) : _changing(changing) {
        drawLetters();
        std::vector<GLushort> indices;
        for (int i = 0; i < labelCount * textLength; ++i) {
            for (int corner : {0, 1, 2, 2, 1, 3}) indices.push_back(static_cast<GLushort>(i * 4 + corner));
        }
        glGenBuffers(2, _buffers);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
        auto size = static_cast<GLsizeiptr>(indices.size() * sizeof indices[0]);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, size, indices.data(), GL_STATIC_DRAW);
        for (int i = 0; i < labelCount; ++i) write(i, textOf(i, 0));
    }

    void frame() {
        ++_frame;
        for (int i = 0; _changing && i < labelCount; i += changedEvery) write(i, textOf(i, _frame));
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        glClear(GL_COLOR_BUFFER_BIT);
        const float projection[] = {2 / 800.0f, 0, 0, 0, 0, 2 / 480.0f, 0, 0, 0, 0, 1, 0, -1, -1, 0, 1};
        Program::standard()->use(projection);
        glBindTexture(GL_TEXTURE_2D, _texture->getName());
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
        glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
        auto size = static_cast<GLsizeiptr>(_quads.size() * sizeof(Quad));
        glBufferData(GL_ARRAY_BUFFER, size, _quads.data(), GL_STREAM_DRAW);
        for (GLuint i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
        auto at = [](size_t member) { return reinterpret_cast<const void*>(member); };
        glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, position)));
        glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, color)));
        glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, texture)));
        glDrawElements(GL_TRIANGLES, labelCount * textLength * 6, GL_UNSIGNED_SHORT, nullptr);
        glFlush();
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
        FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
        FcDefaultSubstitute(wanted);
        FcResult result;
        FcPattern* font = FcFontMatch(nullptr, wanted, &result);
        FcChar8* path = nullptr;
        FcPatternGetString(font, FC_FILE, 0, &path);
        return path ? reinterpret_cast<const char*>(path) : "";
    }

    void drawLetters() {
        FT_Library library;
        FT_Face face;
        if (FT_Init_FreeType(&library) || FT_New_Face(library, installedFont().c_str(), 0, &face)) std::abort();
        FT_Set_Pixel_Sizes(face, 0, fontSize);
        Image image{textureWidth, textureHeight, std::vector<uint8_t>(textureWidth * textureHeight * 4)};
        int x = 1;
        for (char code : std::string("Trops 0123456789")) {
            FT_Load_Char(face, static_cast<FT_ULong>(code), FT_LOAD_RENDER | FT_LOAD_TARGET_LIGHT);
            const FT_GlyphSlot slot = face->glyph;
            const int width = static_cast<int>(slot->bitmap.width), height = static_cast<int>(slot->bitmap.rows);
            for (int i = 0; i < width * height; ++i) {
                int pixel = i / width * textureWidth + x + i % width;
                std::fill_n(&image.pixels[static_cast<size_t>(pixel) * 4], 4,
                            slot->bitmap.buffer[i / width * slot->bitmap.pitch + i % width]);
            }
            _letters[static_cast<size_t>(code)] = {Rect(x, 0, width, height), Vec2(slot->bitmap_left, slot->bitmap_top - height),
                                                   static_cast<float>(slot->advance.x >> 6)};
            x += width + 1;
        }
        FT_Done_FreeType(library);
        _texture = Texture::create(image);
    }

    void write(int label, const std::string& text) {
        Vec2 pen = placeOf(label) + Vec2{0, 6};
        for (size_t i = 0; i < text.size(); ++i) {
            const auto& [box, fromPen, advance] = _letters[static_cast<size_t>(text[i])];
            const Vec2 low = pen + fromPen, high = low + box.size;
            const float left = box.getMinX() / textureWidth, right = box.getMaxX() / textureWidth;
            const float bottom = box.getMaxY() / textureHeight;
            _quads[static_cast<size_t>(label * textLength) + i] = {{low, {left, bottom}, {}},
                                                                   {{high.x, low.y}, {right, bottom}, {}},
                                                                   {{low.x, high.y}, {left, 0}, {}},
                                                                   {high, {right, 0}, {}}};
            pen.x += advance;
        }
    }

    bool _changing;
    int _frame = 0;
    GLuint _buffers[2] = {};
    RefPtr<Texture> _texture;
    std::vector<Letter> _letters = std::vector<Letter>(128);
    std::vector<Quad> _quads = std::vector<Quad>(labelCount * textLength);
};

auto frames(auto& drawer) {
    return [&drawer] {
        for (int i = 0; i < framesAtOnce; ++i) drawer.frame();
        glFinish();
    };
}

// Both take turns, so that what else the machine does hits both.
void labelsAgainstFreeType(benchmark::State& state, bool changing) {
    if (!Stage::get().isOpen() && !Stage::get().open({.headless = true})) return state.SkipWithError("no window");
    Labels labels(changing);
    Bare bare(changing);
    Cost warmUp, ours, theirs;
    for (int i = 0; i < 3; ++i) warmUp.add(frames(labels));  // until every letter has been shown
    warmUp.add(frames(bare));
    size_t allocated = 0;
    labels.uploads = 0;
    for (auto _ : state) {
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
