// A frame of many moving, tinted sprites against bare OpenGL ES that draws the same picture from one vertex buffer in one call.
// The sprites are one point wide, so that filling pixels hides nothing.
#include "bench/SideBySide.h"
#include "engine/render/Program.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"

#include <GLES2/gl2.h>

#include <cstddef>
#include <cstdio>

using namespace eng;

namespace {

constexpr int spriteCount = 5000, framesAtOnce = 30;

Vec2 place(int sprite, int frame) {
    return {static_cast<float>((sprite * 7 + frame) % 800), static_cast<float>((sprite * 13 + frame * 2) % 480)};
}

Color4B tint(int sprite) {
    return {static_cast<uint8_t>(sprite), static_cast<uint8_t>(sprite * 3), static_cast<uint8_t>(255 - sprite)};
}

Texture* whitePoint() { return Texture::create(Image{1, 1, {255, 255, 255, 255}}); }

class Engine {
public:
    Engine() {
        auto* scene = Swarm::create();
        Texture* texture = whitePoint();
        for (int i = 0; i < spriteCount; ++i) {
            auto* sprite = Sprite::create(texture);
            Color4B color = tint(i);
            sprite->setColor({color.r, color.g, color.b});
            scene->addChild(sprite);
        }
        Stage::get().runScene(scene);
    }
    void frame() { Stage::get().step(); }

private:
    // Moves its children once a frame.
    class Swarm : public Scene {
    public:
        static Swarm* create() { return make<Swarm>(); }
        bool init() override {
            scheduleUpdate();
            return Scene::init();
        }
        void update(float) override {
            ++_frame;
            int i = 0;
            for (const auto& child : getChildren()) child->setPosition(place(i++, _frame));
        }

    private:
        int _frame = 0;
    };
};

class Bare {
public:
    Bare() {
        std::vector<GLushort> indices;
        for (int i = 0; i < spriteCount; ++i) {
            for (int corner : {0, 1, 2, 2, 1, 3}) indices.push_back(static_cast<GLushort>(i * 4 + corner));
        }
        glGenBuffers(2, _buffers);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof indices[0]), indices.data(),
                     GL_STATIC_DRAW);
    }

    void frame() {
        ++_frame;
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        glClear(GL_COLOR_BUFFER_BIT);
        Vertex* vertex = _vertices.data();
        for (int i = 0; i < spriteCount; ++i) {
            Vec2 middle = place(i, _frame);
            Color4B color = tint(i);
            float left = middle.x - 0.5f, right = middle.x + 0.5f, bottom = middle.y - 0.5f, top = middle.y + 0.5f;
            *vertex++ = {{left, bottom}, {0, 1}, color};
            *vertex++ = {{right, bottom}, {1, 1}, color};
            *vertex++ = {{left, top}, {0, 0}, color};
            *vertex++ = {{right, top}, {1, 0}, color};
        }
        const float projection[] = {2 / 800.0f, 0, 0, 0, 0, 2 / 480.0f, 0, 0, 0, 0, 1, 0, -1, -1, 0, 1};
        Program::standard()->use(projection);
        glBindTexture(GL_TEXTURE_2D, _texture->getName());
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
        glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(_vertices.size() * sizeof(Vertex)), _vertices.data(),
                     GL_STREAM_DRAW);
        for (GLuint i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
        auto at = [](size_t member) { return reinterpret_cast<const void*>(member); };
        glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, position)));
        glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, color)));
        glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, texture)));
        glDrawElements(GL_TRIANGLES, spriteCount * 6, GL_UNSIGNED_SHORT, nullptr);
        glFlush();
    }

private:
    int _frame = 0;
    GLuint _buffers[2] = {};
    RefPtr<Texture> _texture = whitePoint();
    std::vector<Vertex> _vertices = std::vector<Vertex>(spriteCount * 4);
};

auto frames(auto& drawer) {
    return [&drawer] {
        for (int i = 0; i < framesAtOnce; ++i) drawer.frame();
        glFinish();
    };
}

void spritesAgainstBareOpenGl(benchmark::State& state) {
    if (!Stage::get().isOpen() && !Stage::get().open({.headless = true})) return state.SkipWithError("no window");
    Engine engine;
    Bare bare;
    sideBySide(state, frames(engine), frames(bare));
}
BENCHMARK(spritesAgainstBareOpenGl)->Unit(benchmark::kMillisecond)->MinTime(4);

}  // namespace
