/*
 * Opens the window with its GL context, paces the frames and hands scene requests to SceneStack.
 * run calls step until quit; step takes the main queue and input first, then moves touches,
 * scenes, timers and actions on, draws, and drains the pool. Pause holders and the background both
 * stop time, and scene changes with it. State holds what these parts share, while graphicsContext
 * carries the number of the present context, 0 for none.
 */
#include "engine/scene/Stage.h"

#include "engine/action/Action.h"
#include "engine/input/Touch.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Sound.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/SceneStack.h"
#include "engine/scene/WindowInput.h"
#include "engine/time/MainQueue.h"
#include "engine/time/Scheduler.h"

#include <GLES2/gl2.h>
#include <SDL.h>

#include <chrono>
#include <thread>

namespace eng {

struct Stage::State {
    struct LifeListener {
        WeakPtr<Ref> owner;
        std::function<void(bool)> call;
    };

    Size size{800, 480};
    SDL_Window* window = nullptr;
    SDL_GLContext graphics = nullptr;
    unsigned contexts = 0;  // so far
    bool headless = false, quitting = false, inBackground = false, keepsPainted = false;
    std::vector<const void*> pauseHolders;
    std::vector<LifeListener> lifeListeners;
    Renderer renderer;
    SceneStack scenes;
    WindowInput input;

    bool openWindow(const Options& options);
    void closeWindow();
    void draw();
    void present();
    void tellListeners(bool foreground);
};

Stage::Stage() : _state(std::make_unique<State>()) {}
Stage::~Stage() = default;

Stage& Stage::get() {
    static auto* stage = new Stage;
    return *stage;
}

// ---------------------------------------------------------------- The window

bool Stage::open(const Options& options) {
    _state->size = options.size;
    if (_state->openWindow(options)) return true;
    // The error is logged before closeWindow, whose SDL calls could replace it.
    SDL_Log("There is no window: %s.", SDL_GetError());
    _state->closeWindow();
    return false;
}

bool Stage::State::openWindow(const Options& options) {
    headless = options.headless;
    if (headless) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        // SDL would turn a signal to end into a wish to close the window, which nobody reads while tests make the frames.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    }
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    // Without a display SDL falls back to a window that nobody sees.
    if (!headless && std::string(SDL_GetCurrentVideoDriver()) == "offscreen") return SDL_SetError("no display was found") == 0;
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    // The old window goes after the new one has come, so that pictures and programs outlast a change of size.
    SDL_Window* old = window;
    window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(size.width),
                              static_cast<int>(size.height), SDL_WINDOW_OPENGL);
    // A second open keeps the context and its number. After closeWindow a new context is made and
    // counted, so that with contexts at 1 it becomes number 2.
    if (window && !graphics && (graphics = SDL_GL_CreateContext(window))) ++contexts;
    graphicsContext = window && graphics && SDL_GL_MakeCurrent(window, graphics) == 0 ? contexts : 0;
    if (old) SDL_DestroyWindow(old);
    return hasGraphics();
}

void Stage::close() {
    State& s = *_state;
    // Scenes leave first, while settings, sound and graphics are still open for their onExit and
    // cleanup. The flushes come afterwards to include what they set on the way out.
    s.scenes.removeAll();
    drainPool();
    Settings::get().flush();
    Settings::secrets().flush();
    Sound::get().close();
    s.closeWindow();
}

void Stage::State::closeWindow() {
    Texture::keepPainted();
    graphicsContext = 0;
    if (graphics) SDL_GL_DeleteContext(std::exchange(graphics, nullptr));
    if (window) SDL_DestroyWindow(std::exchange(window, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// Takes over whichever context is current on the calling thread and gives it a new number, even if
// the handle is the same as before.
void Stage::renewGraphics() {
    _state->graphics = SDL_GL_GetCurrentContext();
    graphicsContext = _state->graphics ? ++_state->contexts : 0;
}

bool Stage::isOpen() const { return hasGraphics(); }
Size Stage::getSize() const { return _state->size; }
Renderer& Stage::getRenderer() { return _state->renderer; }

std::vector<uint8_t> Stage::capturePixels() { return capture().pixels; }
bool Stage::savePicture(const std::string& path) { return capture().savePng(path); }

Image Stage::capture() {
    if (!isOpen()) return {};
    // A window's picture is gone once it is shown, so that it is drawn again.
    if (!_state->headless || !drawsEveryFrame) _state->draw();
    return readFramebuffer(static_cast<int>(_state->size.width), static_cast<int>(_state->size.height));
}

// ---------------------------------------------------------------- Frames

void Stage::run() {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::duration<float> frame(frameSeconds);
    constexpr float stall = 0.25f;
    // Set one frame back, so that the first step gets about one frame of time instead of nearly
    // none.
    auto last = Clock::now() - std::chrono::duration_cast<Clock::duration>(frame), next = last;
    while (!_state->quitting) {
        auto now = Clock::now();
        float seconds = std::chrono::duration<float>(now - std::exchange(last, now)).count();
        // A gap of 0.25 s or more counts as a single frame: after a standstill of 3 s time moves
        // on by frameSeconds, while 0.1 s passes unchanged.
        step(seconds < stall ? seconds : frameSeconds);
        // Counts from the planned time, so that oversleeping does not add up. A late loop drops
        // the lost time: were a frame 20 ms long, a step of 5 ms would wait 15, and one of 50 ms
        // would go on at once without catching up.
        next = std::max(next + std::chrono::duration_cast<Clock::duration>(frame), Clock::now());
        std::this_thread::sleep_until(next);
    }
}

void Stage::quit() { _state->quitting = true; }

void Stage::step(float seconds) {
    State& s = *_state;
    runMainQueue();
    const bool isExposed = s.input.poll();
    if (!s.inBackground && std::exchange(s.keepsPainted, false)) Texture::forgetKept();
    // Asked after the queue and input, so that a pause made there stops this very step. A scene
    // asked for during a pause waits for the first running step.
    const bool isRunning = !isPaused() && !s.inBackground;
    if (isRunning) {
        Touches::get().tick(seconds);
        // Comes before makeChange, so that a transition starting in this step is first drawn with
        // no time elapsed.
        s.scenes.tick(seconds);
        s.scenes.makeChange();
        Scheduler::get().tick(seconds);
        ActionRunner::get().tick(seconds);
        // Timers and actions may have asked for another scene; changing now lets this frame draw
        // it already.
        s.scenes.makeChange();
    }
    if (hasGraphics() && drawsEveryFrame && (isRunning || isExposed)) {
        s.draw();
        s.present();
    }
    drainPool();
}

void Stage::State::draw() {
    renderer.beginFrame(size);
    scenes.draw(renderer);
    renderer.endFrame();
}

void Stage::State::present() {
    // In memory the swap would not flush, and the driver would keep all frames.
    headless ? glFlush() : SDL_GL_SwapWindow(window);
}

// ---------------------------------------------------------------- Scenes

void Stage::replaceScene(Scene* scene) { _state->scenes.replace(scene); }
void Stage::pushScene(Scene* scene) { _state->scenes.push(scene); }
void Stage::popScene() { _state->scenes.pop(); }
Scene* Stage::getScene() const { return _state->scenes.getTop(); }
int Stage::getSceneCount() const { return _state->scenes.getCount(); }
bool Stage::isInTransition() const { return _state->scenes.isChanging(); }

// ---------------------------------------------------------------- Pauses

void Stage::pause(const void* holder) {
    // A holder counts once, however often it pauses, and one resume takes it out. With two
    // holders, time stands still until both have resumed.
    auto& holders = _state->pauseHolders;
    if (std::find(holders.begin(), holders.end(), holder) == holders.end()) holders.push_back(holder);
}

void Stage::resume(const void* holder) { std::erase(_state->pauseHolders, holder); }
bool Stage::isPaused() const { return !_state->pauseHolders.empty(); }

void Stage::enterBackground() {
    if (std::exchange(_state->inBackground, true)) return;
    Touches::get().cancelAll();
    Texture::keepPainted();
    _state->keepsPainted = true;
    _state->tellListeners(false);
    Sound::get().suspend();
    // Comes after the listeners, so that what they set on leaving is flushed too.
    Settings::get().flush();
    Settings::secrets().flush();
}

void Stage::enterForeground() {
    if (!std::exchange(_state->inBackground, false)) return;
    Sound::get().restore();
    _state->tellListeners(true);
}

void Stage::addLifeListener(Ref* owner, std::function<void(bool foreground)> listener) {
    _state->lifeListeners.push_back({owner, std::move(listener)});
}

void Stage::State::tellListeners(bool foreground) {
    std::erase_if(lifeListeners, [](const LifeListener& listener) { return !listener.owner; });
    const auto told = lifeListeners;  // they may add others
    for (const LifeListener& listener : told) {
        // Looked up again, as an earlier listener may have released this owner; the strong
        // reference keeps it alive during its own call.
        RefPtr<Ref> owner(listener.owner.get());
        if (owner) listener.call(foreground);
    }
}

}  // namespace eng
