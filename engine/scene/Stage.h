#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace eng {

class Renderer;
class Scene;
struct Image;

// The window with its frame loop and the scene that is shown. Everything that draws works without it, and shows nothing.
class Stage {
public:
    static constexpr float frameSeconds = 1.0f / 30;

    struct Options {
        Size size{800, 480};
        std::string title{};
        bool headless = false;  // draws into memory; no display is needed
    };

    static Stage& get();

    // False with a message on the console when there can be no window; the stage then runs without drawing.
    bool open(const Options& options);
    void close();
    bool isOpen() const;

    // Frames every 1/30 s until quit() or until the player closes the window.
    void run();
    void quit();
    // One frame of the given length: main queue, input, timers, actions, drawing, then the pool is drained.
    void step(float seconds = frameSeconds);

    // In points, which are pixels of the window. It does not change while the game runs. 800 x 480 without a window.
    Size getSize() const;
    Renderer& getRenderer();

    // --- Scenes. Each takes a scene or a transition to one. The old scene lives at least until the frame ends. A change
    // during a transition ends that one first.
    void runScene(Scene* scene) { replaceScene(scene); }
    void replaceScene(Scene* scene);
    void pushScene(Scene* scene);
    // Back to the scene below; the last one stays.
    void popScene();
    // The scene that was set last, also while the transition to it runs.
    Scene* getScene() const;
    int getSceneCount() const;
    bool isInTransition() const;

    // --- Pauses. Every holder pauses for itself; the game goes on when none is left. Paused, the main queue still runs and the
    // last picture stays.
    void pause(const void* holder);
    void resume(const void* holder);
    bool isPaused() const;

    // The shell (or the window) tells when the player leaves the game and comes back: frames, music and effects stop, and what
    // was running goes on afterwards. Listeners are called in order of adding; an owner that is gone ends its own.
    void enterBackground();
    void enterForeground();
    // After the system has taken the graphics context away and given another. Pictures and programs are made anew when they are
    // next drawn.
    void renewGraphics();
    void addLifeListener(Ref* owner, std::function<void(bool foreground)> listener);

    // The last drawn frame: RGBA, top row first; empty without a window.
    std::vector<uint8_t> capturePixels();
    bool savePicture(const std::string& path);

private:
    Stage();
    ~Stage();
    Image capture();
    struct State;
    std::unique_ptr<State> _state;
};

}  // namespace eng
