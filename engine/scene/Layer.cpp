/*
 * Sets up nodes that are as large as the stage unless given another size, and fills one with a
 * single colour as a quad without a texture.
 */
#include "engine/scene/Layer.h"

#include "engine/scene/Stage.h"

namespace eng {

Layer::Layer() {
    setAnchorPoint({0.5f, 0.5f});
    // With the anchor ignored, the position is that of the bottom left corner, while turning and
    // scaling still go around the centre.
    setAnchorIgnored(true);
}

bool Layer::init() {
    setContentSize(Stage::get().getSize());
    return Node::init();
}

ColorLayer::ColorLayer() = default;

bool ColorLayer::init() { return init(Color4B(0, 0, 0, 0)); }

bool ColorLayer::init(Color4B color) { return init(color, Stage::get().getSize()); }

bool ColorLayer::init(Color4B color, const Size& size) {
    setColor({color.r, color.g, color.b});
    setOpacity(color.a);
    setContentSize(size);
    return true;
}

void ColorLayer::draw(Renderer& renderer, const Transform& toWorld) {
    if (getShownOpacity() == 0) return;
    Color4B color = premultiplied(getShownColor(), getShownOpacity());
    const Size& size = getContentSize();
    auto corner = [&](float x, float y) { return Vertex{toWorld.apply(Vec2{x, y}), {}, color}; };
    Quad quad{corner(0, 0), corner(size.width, 0), corner(0, size.height), corner(size.width, size.height)};
    renderer.addQuads({&quad, 1}, nullptr, getProgram(), _blend);
}

}  // namespace eng
