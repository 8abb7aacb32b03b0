#pragma once

#include "engine/render/Renderer.h"
#include "engine/scene/Node.h"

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

// Cuts its children at its content box.
class ClipNode : public Node {
public:
    static ClipNode* create() { return make<ClipNode>(); }
    void visit(Renderer& renderer, const Transform& parentToWorld) override;

private:
    ScissorBracket _scissor;
};

}  // namespace eng
