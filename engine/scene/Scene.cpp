/*
 * Sizes a new scene to the stage and packs the next scene together with the kind, length and
 * colour of a fade, which SceneStack unpacks and plays.
 */
#include "engine/scene/Scene.h"

#include "engine/scene/Stage.h"

namespace eng {

Scene::Scene() {
    setAnchorPoint({0.5f, 0.5f});
    setAnchorIgnored(true);
}

bool Scene::init() {
    setContentSize(Stage::get().getSize());
    return Node::init();
}

Transition* Transition::crossFade(float seconds, Scene* next) { return create(Kind::CrossFade, seconds, next, {}); }

Transition* Transition::fadeThrough(float seconds, Scene* next, Color3B color) {
    return create(Kind::FadeThrough, seconds, next, color);
}

Transition* Transition::create(Kind kind, float seconds, Scene* next, Color3B color) {
    // Without a next scene there is no transition, and the null returned makes replace and push
    // change no scene.
    if (!next) return nullptr;
    auto* transition = autorelease(new Transition);
    transition->_kind = kind;
    transition->_seconds = seconds;
    transition->_next = next;
    transition->_color = color;
    return transition;
}

}  // namespace eng
