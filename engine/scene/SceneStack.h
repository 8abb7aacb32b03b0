#pragma once

#include "engine/scene/Scene.h"

namespace eng {

// The scenes of the stage, and the way from one to the next. A change is only noted when it is asked for, and made between the
// calls of a frame: whoever asks for it may stand in the old scene.
class SceneStack {
public:
    void replace(Scene* scene);
    void push(Scene* scene);
    void pop();
    void removeAll();

    Scene* getTop() const { return _scenes.empty() ? nullptr : _scenes.back().get(); }
    int getCount() const { return static_cast<int>(_scenes.size()); }
    // From the call that asks for a change until the new scene has the stage for itself.
    bool isChanging() const { return _leaving || getTop() != _shown; }

    // Brings the scene that was set last on stage.
    void makeChange();
    void tick(float seconds);
    void draw(Renderer& renderer);

private:
    Scene* unwrap(Scene* scene);
    void dropTop();
    void makeCover(Scene* old);
    void endTransition();
    void leave(Scene* scene);
    bool contains(const Scene* scene) const;

    std::vector<RefPtr<Scene>> _scenes;
    RefPtr<Scene> _shown;
    RefPtr<Transition> _next;  // how the next change is made
    RefPtr<Transition> _running;
    RefPtr<Scene> _leaving;  // still on stage while a transition runs
    RefPtr<Node> _cover;     // what the transition draws above the scene
    float _elapsed = 0;
};

}  // namespace eng
