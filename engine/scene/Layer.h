#pragma once

#include "engine/render/Renderer.h"
#include "engine/scene/Node.h"

namespace eng {

// A node as large as the window, placed by its bottom left corner.
class Layer : public Node {
public:
    Layer();
    static Layer* create() { return make<Layer>(); }
    bool init() override;
};

// A filled rectangle of its content size.
class ColorLayer : public Layer {
public:
    ColorLayer();
    static ColorLayer* create(Color4B color) { return make<ColorLayer>(color); }
    static ColorLayer* create(Color4B color, const Size& size) { return make<ColorLayer>(color, size); }
    bool init() override;
    virtual bool init(Color4B color);
    virtual bool init(Color4B color, const Size& size);

    void setBlend(Blend blend) { _blend = blend; }
    Blend getBlend() const { return _blend; }
    void draw(Renderer& renderer, const Transform& toWorld) override;

private:
    Blend _blend;
};

}  // namespace eng
