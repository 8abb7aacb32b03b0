/*
 * Keeps a stack of scenes and moves the stage to the one on top. replace, push and pop alter the
 * stack and the noted transition; makeChange then compares the top with _shown and tells both
 * scenes. With a transition the old scene stays on stage as _leaving until tick or another change
 * ends it, and draw lays a cover over one of the two.
 */
#include "engine/scene/SceneStack.h"

#include "engine/render/RenderTarget.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"

#include <climits>

namespace eng {

void SceneStack::replace(Scene* scene) {
    Scene* next = unwrap(scene);
    if (!next || next == getTop()) return;
    RefPtr<Scene> kept(next);
    if (!_scenes.empty()) dropTop();
    _scenes.push_back(next);
}

void SceneStack::push(Scene* scene) {
    Scene* next = unwrap(scene);
    if (next && next != getTop()) _scenes.push_back(next);
}

void SceneStack::pop() {
    if (_scenes.size() < 2) return;
    _next = nullptr;
    dropTop();
}

void SceneStack::removeAll() {
    while (!_scenes.empty()) dropTop();
    makeChange();
}

// Sets _next on each call: a plain scene or null clears a transition noted before, so the last
// request decides how the change is made.
Scene* SceneStack::unwrap(Scene* scene) {
    _next = as<Transition>(scene);
    return _next ? _next->getNextScene() : scene;
}

bool SceneStack::contains(const Scene* scene) const { return std::find(_scenes.begin(), _scenes.end(), scene) != _scenes.end(); }

// A scene may stand in the stack twice, as in A, B, A; dropping the upper A must not end its
// timers.
void SceneStack::dropTop() {
    Scene* scene = keepForFrame(_scenes.back().get());
    _scenes.pop_back();
    // One that is on stage is cleaned up when it leaves.
    if (scene != _shown && scene != _leaving && !contains(scene)) scene->cleanup();
}

void SceneStack::makeChange() {
    if (getTop() == _shown) return;
    // The running transition ends first, so that the scene it brought in gets onEnterFinished
    // before its own onExitStarted.
    endTransition();
    RefPtr<Scene> old = std::exchange(_shown, RefPtr<Scene>(getTop()));
    _running = std::exchange(_next, nullptr);
    if (!old || !_shown) _running = nullptr;
    if (_running) makeCover(old);
    if (old) old->onExitStarted();
    if (_running) {
        _leaving = old;
    } else if (old) {
        leave(old);
    }
    if (_shown) _shown->onEnter();
    if (_shown && !_running) _shown->onEnterFinished();
}

void SceneStack::makeCover(Scene* old) {
    _elapsed = 0;
    Size size = Stage::get().getSize();
    if (_running->_kind == Transition::Kind::FadeThrough) {
        _cover = ColorLayer::create(_running->_color);
    } else {
        // The old picture stands still while it fades.
        auto* picture = RenderTarget::create(static_cast<int>(size.width), static_cast<int>(size.height));
        picture->clear({0, 0, 0, 1});
        picture->draw(old);
        auto* sprite = Sprite::create(picture->getTexture());
        sprite->setFlippedY(true);
        sprite->setPosition(Vec2(size) / 2);
        _cover = sprite;
    }
    _cover->setGlobalOrder(INT_MAX);
}

void SceneStack::endTransition() {
    if (!_leaving) return;
    RefPtr<Scene> old = std::exchange(_leaving, nullptr);
    _running = nullptr;
    _cover = nullptr;
    leave(old);
    _shown->onEnterFinished();
}

void SceneStack::leave(Scene* scene) {
    keepForFrame(scene);
    scene->onExit();
    // A scene covered by push is still in the stack and keeps its actions and timers for its
    // return.
    if (!contains(scene)) scene->cleanup();
}

void SceneStack::tick(float seconds) {
    _elapsed += seconds;
    if (_running && _elapsed >= _running->_seconds) endTransition();
}

void SceneStack::draw(Renderer& renderer) {
    if (!_shown) return;
    if (!_running) return _shown->visit(renderer, Transform{});
    float progress = _elapsed / _running->_seconds, coverage = 1 - progress;
    Scene* scene = _shown;
    if (_running->_kind == Transition::Kind::FadeThrough) {
        if (progress < 0.5f) scene = _leaving;
        // With FadeThrough, progress 0.25 shows the leaving scene under a coverage of 0.5, opacity
        // 127; at 0.5 the cover is full and hides the switch to the new scene.
        coverage = 1 - std::abs(2 * progress - 1);
    }
    scene->visit(renderer, Transform{});
    _cover->setOpacity(static_cast<uint8_t>(255 * std::clamp(coverage, 0.0f, 1.0f)));
    _cover->visit(renderer, Transform{});
}

}  // namespace eng
