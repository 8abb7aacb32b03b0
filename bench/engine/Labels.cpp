// 200 labels of which 20 change their text in every frame, against a bare loop that keeps the letters of FreeType in one texture
// and all texts in one vertex buffer.
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"
#include "engine/text/Label.h"

#include <GLES2/gl2.h>
#include <SDL.h>
#include <benchmark/benchmark.h>
#include <cstdlib>
#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include <new>

using namespace eng;

static size_t allocations = 0;

void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

static constexpr int labelCount = 200, changingCount = 20, letterCount = 9, fontSize = 20;
static const std::string letters = "0123456789: Troops";
static double bareSeconds = 0;  // of one frame

static std::string textOf(int label, int frame) {
    std::string number = std::to_string(10 + (label + frame) % 90);
    return "Troops " + number;
}
static Vec2 placeOf(int label) { return {static_cast<float>(label % 8 * 100), static_cast<float>(label / 8 * 19)}; }

static void openStage() {
    if (!Stage::get().isOpen() && !Stage::get().open({.size = {800, 480}, .title = "Labels", .headless = true})) std::exit(1);
}

// --- The bare loop

struct BareGlyph {
    float left, right, top, bottom;  // in the texture, in pixels
    int x, y, advance;
};
static BareGlyph glyphs[128];
static constexpr int textureWidth = 512, textureHeight = 64;

static std::string installedFont() {
    FcPattern* wanted = FcNameParse(reinterpret_cast<const FcChar8*>("Helvetica:lang=zh-cn"));
    FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
    FcDefaultSubstitute(wanted);
    FcResult result;
    FcPattern* font = FcFontMatch(nullptr, wanted, &result);
    FcChar8* path = nullptr;
    FcPatternGetString(font, FC_FILE, 0, &path);
    std::string found = reinterpret_cast<const char*>(path);
    FcPatternDestroy(font);
    FcPatternDestroy(wanted);
    return found;
}

static unsigned makeTexture() {
    FT_Library library;
    FT_Face face;
    if (FT_Init_FreeType(&library) || FT_New_Face(library, installedFont().c_str(), 0, &face)) std::exit(1);
    FT_Set_Pixel_Sizes(face, 0, fontSize);
    std::vector<uint8_t> pixels(textureWidth * textureHeight * 4);
    int pen = 1;
    for (char letter : letters) {
        FT_Load_Char(face, static_cast<FT_ULong>(letter), FT_LOAD_RENDER);
        const FT_GlyphSlot slot = face->glyph;
        const int width = static_cast<int>(slot->bitmap.width), height = static_cast<int>(slot->bitmap.rows);
        for (int y = 0; y < height; ++y) {
            for (int x = 0; x < width; ++x) {
                std::fill_n(&pixels[static_cast<size_t>((y * textureWidth + pen + x) * 4)], 4,
                            slot->bitmap.buffer[y * slot->bitmap.pitch + x]);
            }
        }
        glyphs[static_cast<int>(letter)] = {static_cast<float>(pen),       static_cast<float>(pen + width), 0,
                                            static_cast<float>(height),    slot->bitmap_left,
                                            slot->bitmap_top - height,     static_cast<int>(slot->advance.x >> 6)};
        pen += width + 1;
    }
    FT_Done_FreeType(library);

    unsigned texture;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, textureWidth, textureHeight, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    return texture;
}

static unsigned makeProgram() {
    unsigned program = glCreateProgram();
    auto compile = [program](unsigned kind, const char* source) {
        unsigned shader = glCreateShader(kind);
        glShaderSource(shader, 1, &source, nullptr);
        glCompileShader(shader);
        glAttachShader(program, shader);
    };
    compile(GL_VERTEX_SHADER,
            "attribute vec2 a_position; attribute vec2 a_texCoord; attribute vec4 a_color; varying vec2 texCoord;"
            "varying vec4 color; void main() { texCoord = a_texCoord; color = a_color;"
            "gl_Position = vec4(a_position / vec2(400.0, 240.0) - 1.0, 0.0, 1.0); }");
    compile(GL_FRAGMENT_SHADER,
            "precision mediump float; varying vec2 texCoord; varying vec4 color; uniform sampler2D u_texture;"
            "void main() { gl_FragColor = texture2D(u_texture, texCoord) * color; }");
    glBindAttribLocation(program, 0, "a_position");
    glBindAttribLocation(program, 1, "a_color");
    glBindAttribLocation(program, 2, "a_texCoord");
    glLinkProgram(program);
    return program;
}

static void writeText(std::vector<Quad>& quads, int label, const std::string& text) {
    Vec2 pen = placeOf(label);
    Quad* quad = &quads[static_cast<size_t>(label * letterCount)];
    for (char letter : text) {
        const BareGlyph& glyph = glyphs[static_cast<int>(letter)];
        const float x = pen.x + static_cast<float>(glyph.x), y = pen.y + static_cast<float>(glyph.y);
        const float farX = x + glyph.right - glyph.left, farY = y + glyph.bottom - glyph.top;
        const float left = glyph.left / textureWidth, right = glyph.right / textureWidth;
        const float top = glyph.top / textureHeight, bottom = glyph.bottom / textureHeight;
        *quad++ = {{{x, y}, {left, bottom}, {}}, {{farX, y}, {right, bottom}, {}}, {{x, farY}, {left, top}, {}},
                   {{farX, farY}, {right, top}, {}}};
        pen.x += static_cast<float>(glyph.advance);
    }
}

static void bareLoop(benchmark::State& state) {
    openStage();
    unsigned texture = makeTexture(), program = makeProgram(), buffers[2];
    std::vector<Quad> quads(labelCount * letterCount);
    std::vector<uint16_t> indices;
    for (int i = 0; i < labelCount * letterCount; ++i) {
        for (int corner : {0, 1, 2, 2, 1, 3}) indices.push_back(static_cast<uint16_t>(i * 4 + corner));
    }
    for (int i = 0; i < labelCount; ++i) writeText(quads, i, textOf(i, 0));
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * 2), indices.data(), GL_STATIC_DRAW);
    glViewport(0, 0, 800, 480);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);

    int frame = 0;
    Uint64 start = SDL_GetPerformanceCounter();
    for (auto _ : state) {
        ++frame;
        for (int i = 0; i < changingCount; ++i) writeText(quads, i * 10, textOf(i * 10, frame));
        glClear(GL_COLOR_BUFFER_BIT);
        glUseProgram(program);
        glBindTexture(GL_TEXTURE_2D, texture);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(quads.size() * sizeof(Quad)), quads.data(), GL_STREAM_DRAW);
        glEnableVertexAttribArray(0);
        glEnableVertexAttribArray(1);
        glEnableVertexAttribArray(2);
        glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), reinterpret_cast<void*>(offsetof(Vertex, position)));
        glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), reinterpret_cast<void*>(offsetof(Vertex, color)));
        glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), reinterpret_cast<void*>(offsetof(Vertex, texture)));
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(indices.size()), GL_UNSIGNED_SHORT, nullptr);
        SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
        glFlush();
    }
    bareSeconds = static_cast<double>(SDL_GetPerformanceCounter() - start) /
                  static_cast<double>(SDL_GetPerformanceFrequency()) / static_cast<double>(frame);
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, 0);
    glDeleteBuffers(2, buffers);
    glDeleteTextures(1, &texture);
    glDeleteProgram(program);
}
BENCHMARK(bareLoop)->UseRealTime();

// --- The same with labels

static void labels(benchmark::State& state, int changing) {
    openStage();
    Scene* scene = Scene::create();
    std::vector<Label*> shown;
    for (int i = 0; i < labelCount; ++i) {
        Label* label = Label::create(textOf(i, 0), Label::systemFont, fontSize);
        label->setAnchorPoint({0, 0});
        label->setPosition(placeOf(i));
        scene->addChild(label);
        shown.push_back(label);
    }
    Stage& stage = Stage::get();
    stage.replaceScene(scene);
    for (int frame = 0; frame < 100; ++frame) {  // until every letter has been seen and every buffer has grown
        for (int i = 0; i < changing; ++i) shown[static_cast<size_t>(i * 10)]->setString(textOf(i * 10, frame));
        stage.step();
    }

    size_t allocationsInSteps = 0;
    int frame = 0, uploads = 0;
    Uint64 start = SDL_GetPerformanceCounter();
    for (auto _ : state) {
        ++frame;
        for (int i = 0; i < changing; ++i) shown[static_cast<size_t>(i * 10)]->setString(textOf(i * 10, frame));
        size_t before = allocations;
        stage.step();
        allocationsInSteps += allocations - before;
        uploads += stage.getRenderer().getCounts().textureUploads;
    }
    double seconds = static_cast<double>(SDL_GetPerformanceCounter() - start) /
                     static_cast<double>(SDL_GetPerformanceFrequency()) / static_cast<double>(frame);
    state.counters["allocations"] = static_cast<double>(allocationsInSteps) / frame;
    state.counters["uploads"] = static_cast<double>(uploads) / frame;
    state.counters["drawCalls"] = stage.getRenderer().getCounts().drawCalls;
    state.counters["ratioToBare"] = seconds / bareSeconds;
}
BENCHMARK_CAPTURE(labels, changing, changingCount)->UseRealTime();
BENCHMARK_CAPTURE(labels, still, 0)->UseRealTime();
