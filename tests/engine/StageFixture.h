#pragma once

#include "engine/input/Touch.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"
#include "engine/time/Scheduler.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <ostream>

namespace eng {

inline void PrintTo(const Color4B& color, std::ostream* out) {
    *out << "(" << +color.r << ", " << +color.g << ", " << +color.b << ", " << +color.a << ")";
}
inline void PrintTo(const Vec2& point, std::ostream* out) { *out << "(" << point.x << ", " << point.y << ")"; }
inline void PrintTo(const Size& size, std::ostream* out) { *out << size.width << " x " << size.height; }

}  // namespace eng

// Tests with a window in memory that shows an empty scene at first. The frames are the real ones: input, timers, actions,
// drawing.
class StageTest : public testing::Test {
protected:
    // In points.
    virtual eng::Size stageSize() const { return {800, 480}; }

    void SetUp() override {
        // It stays open for the next test that wants one of this size.
        if (!stage.isOpen() || stage.getSize() != stageSize()) {
            ASSERT_TRUE(stage.open({.size = stageSize(), .headless = true}));
        }
        show(eng::Scene::create());
    }

    void TearDown() override {
        eng::Touches::get().cancelAll();
        eng::Scheduler::get().setTimeScale(1);
        while (stage.getSceneCount() > 1) stage.popScene();
        show(eng::Scene::create());
        scene.reset();
    }

    // Puts a scene on stage in place of the present one.
    void show(eng::Scene* next) {
        scene = next;
        stage.replaceScene(next);
        stage.step(0);
    }

    void step(int frames = 1, float seconds = eng::Stage::frameSeconds) {
        for (int i = 0; i < frames; ++i) stage.step(seconds);
    }

    // As a phone does while the game is in the background: the system puts another context in the place of the old one.
    void loseGraphics() {
        stage.enterBackground();
        SDL_Window* window = SDL_GL_GetCurrentWindow();
        SDL_GL_DeleteContext(SDL_GL_GetCurrentContext());
        SDL_GL_CreateContext(window);
        SDL_Event event{.type = SDL_RENDER_DEVICE_RESET};
        SDL_PushEvent(&event);
        stage.enterForeground();
        stage.step(0);
    }

    // The colour at a world point in the last frame.
    eng::Color4B pixel(eng::Vec2 point) {
        const std::vector<uint8_t> pixels = stage.capturePixels();
        const auto width = static_cast<size_t>(stage.getSize().width), height = static_cast<size_t>(stage.getSize().height);
        size_t at = ((height - 1 - static_cast<size_t>(point.y)) * width + static_cast<size_t>(point.x)) * 4;
        if (at + 3 >= pixels.size()) return {0, 0, 0, 0};
        return {pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]};
    }

    // One finger, or several by their numbers.
    void press(eng::Vec2 point, int finger = 0) { eng::Touches::get().touchBegan(finger, point); }
    void drag(eng::Vec2 point, int finger = 0) { eng::Touches::get().touchMoved(finger, point); }
    void lift(eng::Vec2 point, int finger = 0) { eng::Touches::get().touchEnded(finger, point); }
    void tap(eng::Vec2 point) {
        press(point);
        lift(point);
    }

    eng::Stage& stage = eng::Stage::get();
    eng::RefPtr<eng::Scene> scene;
};
