// A frame of many moving, tinted sprites against bare OpenGL ES that draws the same picture from one vertex buffer in one call.
// The sprites are one point wide, so that filling pixels hides nothing. They may take twice as much of the processor.
#include "bench/SideBySide.h"
#include "bench/engine/BareQuads.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"

using namespace eng;

namespace {

constexpr int spriteCount = 5000, framesAtOnce = 30;

// Both sides take their positions from here, which makes the pictures comparable. Sprite 200 in
// frame 10 stands at 1410 % 800 = 610 and 2620 % 480 = 220.
Vec2 place(int sprite, int frame) {
    return {static_cast<float>((sprite * 7 + frame) % 800), static_cast<float>((sprite * 13 + frame * 2) % 480)};
}

// The casts keep the lowest 8 bits: sprite 300 gets 44, 132 and 211.
Color4B tint(int sprite) {
    return {static_cast<uint8_t>(sprite), static_cast<uint8_t>(sprite * 3), static_cast<uint8_t>(255 - sprite)};
}

Texture* whitePoint() { return Texture::create(Image{1, 1, {255, 255, 255, 255}}); }

// The engine's side: a scene of sprites with one texture. Stepping the stage runs the scene's
// update, which moves them all, and then the frame's drawing is part of the cost too.
class Engine {
public:
    // Sets only what stays the same. The positions come with the first update.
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
            // Without this, update isn't called and the sprites stand still.
            scheduleUpdate();
            return Scene::init();
        }
        void update(float) override {
            ++_frame;
            int i = 0;
            // The counter stands for the sprite's number, so the children must stay in the order
            // in which they were added, or places and tints no longer match those of Bare.
            for (const auto& child : getChildren()) child->setPosition(place(i++, _frame));
        }

    private:
        int _frame = 0;
    };
};

// The bare side: computes every vertex anew in each frame and hands them all to BareQuads.
class Bare {
public:
    void frame() {
        ++_frame;
        Vertex* vertex = _vertices.data();
        for (int i = 0; i < spriteCount; ++i) {
            Vec2 middle = place(i, _frame);
            Color4B color = tint(i);
            // One point wide and high around the middle. The corners follow in the order that the
            // indices of BareQuads expect: low left, low right, high left, high right.
            float left = middle.x - 0.5f, right = middle.x + 0.5f, bottom = middle.y - 0.5f, top = middle.y + 0.5f;
            *vertex++ = {{left, bottom}, {0, 1}, color};
            *vertex++ = {{right, bottom}, {1, 1}, color};
            *vertex++ = {{left, top}, {0, 0}, color};
            *vertex++ = {{right, top}, {1, 0}, color};
        }
        _drawer.drawFrame(_texture, _vertices);
    }

private:
    int _frame = 0;
    BareQuads _drawer{spriteCount};
    RefPtr<Texture> _texture = whitePoint();
    std::vector<Vertex> _vertices = std::vector<Vertex>(spriteCount * 4);
};

auto frames(auto& drawer) {
    return [&drawer] {
        // Many frames make one turn, and glFinish at its end charges the drawing to the side that
        // asked for it.
        for (int i = 0; i < framesAtOnce; ++i) drawer.frame();
        glFinish();
    };
}

void spritesAgainstBareOpenGl(benchmark::State& state) {
    // Must come first, as both sides create textures and need an OpenGL context.
    if (!Stage::get().isOpen() && !Stage::get().open({.headless = true})) return state.SkipWithError("no window");
    Engine engine;
    Bare bare;
    sideBySide(state, frames(engine), frames(bare));
}
BENCHMARK(spritesAgainstBareOpenGl)->Unit(benchmark::kMillisecond)->MinTime(4);

}  // namespace
