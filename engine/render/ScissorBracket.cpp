/*
 * Queues one command before and one after the drawing it encloses, which narrow and then put back
 * the renderer's scissor as they run, so the object must stay alive until both have run.
 */
#include "engine/render/ScissorBracket.h"

namespace eng {

void ScissorBracket::begin(Renderer& renderer, const Transform& toWorld, const Rect& rect) {
    _box = toWorld.apply(rect);
    _before.run = [this, &renderer] {
        _wasOn = renderer.isScissorOn();
        _savedBox = renderer.getScissorBox();
        renderer.setScissorBox(_wasOn ? _box.intersection(_savedBox) : _box);
        renderer.setScissorOn(true);
    };
    renderer.addCommand(&_before);
}

void ScissorBracket::end(Renderer& renderer) {
    _after.run = [this, &renderer] {
        renderer.setScissorOn(_wasOn);
        renderer.setScissorBox(_savedBox);
    };
    renderer.addCommand(&_after);
}

}  // namespace eng
