#pragma once

#include "engine/base/Geometry.h"

#include <cstdint>
#include <optional>
#include <vector>

union SDL_Event;

namespace eng {

// Hands what the player does with the window to touches, keyboard and stage.
class WindowInput {
public:
    // True when the window has lost its picture and needs to be drawn.
    bool poll();

private:
    using Pointer = std::optional<int64_t>;
    static constexpr int64_t mouse = -1;

    void handle(const SDL_Event& event);
    void handleWindow(uint8_t what);
    void press(int64_t pointer, Vec2 location);
    void move(int64_t pointer, Vec2 location);
    void lift(int64_t pointer, Vec2 location);
    int find(Pointer pointer) const;

    // Who holds the touch of which number. Whoever comes first has number 0.
    std::vector<Pointer> _pointers;
};

}  // namespace eng
