#pragma once

#include "engine/scene/Node.h"

namespace eng {

// The root of what is on stage. Its anchor is its centre, ignored for its place.
class Scene : public Node {
public:
    Scene();
    static Scene* create() { return make<Scene>(); }
    bool init() override;
};

// A scene that leads from the current one to another, handed to the stage in place of the new scene.
class Transition : public Scene {
public:
    // The old picture fades into the new one.
    static Transition* crossFade(float seconds, Scene* next);
    // The old picture fades to the colour, the new one out of it.
    static Transition* fadeThrough(float seconds, Scene* next, Color3B color = {0, 0, 0});

    Scene* getNextScene() const { return _next; }

private:
    friend class SceneStack;
    enum class Kind { CrossFade, FadeThrough };
    static Transition* create(Kind kind, float seconds, Scene* next, Color3B color);

    Kind _kind = Kind::CrossFade;
    float _seconds = 0;
    Color3B _color;
    RefPtr<Scene> _next;
};

}  // namespace eng
