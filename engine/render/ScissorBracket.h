#pragma once

#include "engine/render/Renderer.h"

namespace eng {

// Sets the scissor to a node's rectangle around everything that is drawn in between, inside any scissor that is set already.
class ScissorBracket {
public:
    // The rectangle is in the node's own space.
    void begin(Renderer& renderer, const Transform& toWorld, const Rect& rect);
    void end(Renderer& renderer);

private:
    CustomCommand _before, _after;
    Rect _box, _savedBox;
    bool _wasOn = false;
};

}  // namespace eng
