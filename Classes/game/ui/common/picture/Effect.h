// What the player sees and hears when something has worked:
//
//     playEffect({.animation = "ui_texiao_zhengshou", .sound = "yx_zhengshou.mp3", .parent = button});
//
// and the same for a page that goes on when it is over, and must not be touched till then:
//
//     playEffect({.animation = "ui_texiao_shengchan", .sound = "yx_shengchang.mp3", .parent = this, .covers = true}, this,
//                [this, action = RefPtr(action)] { showGoods(action); });
#pragma once

#include "engine/engine.h"

#include <functional>
#include <optional>

struct Effect {
    std::string animation{}, sound{};
    eng::Node* parent = nullptr;
    std::optional<eng::Vec2> position{};  // in the parent; its centre without one
    bool covers = false;                  // no touch reaches the windows or the map meanwhile
};

// No touch reaches the windows, the bars or the map for so long.
void coverToolbar(float seconds);

// Plays it once and returns its seconds. They are 0 when the animation is missing, and when the parent is null or has left the
// stage; then there is no sound either.
float playEffect(const Effect& effect);

// Calls back after these seconds, at once if there are none. A receiver that has left the stage by then is not called; otherwise
// it lives to the end of the call, so the function may capture it by its plain pointer.
float playEffect(const Effect& effect, eng::Node* receiver, std::function<void()> finished);
