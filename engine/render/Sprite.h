#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Node.h"

namespace eng {

// A picture: a texture or a part of it. Its anchor is its centre. An empty one is legal and shows nothing.
class Sprite : public Node, public TextureOwner {
public:
    Sprite();
    static Sprite* create() { return make<Sprite>(); }
    // Null when the picture is missing.
    static Sprite* create(const std::string& path);
    static Sprite* create(Texture* texture);
    static Sprite* create(Texture* texture, const Rect& rect);

    bool init() override;
    virtual bool initWithFile(const std::string& path);
    virtual bool initWithTexture(Texture* texture);
    // Every initialisation ends here. False without a texture. The rectangle is in pixels of the image, y down.
    virtual bool initWithTexture(Texture* texture, const Rect& rect);

    // Keeps the rectangle.
    void setTexture(Texture* texture) override;
    Texture* getTexture() const override { return _texture; }
    // The content takes the rectangle's size.
    virtual void setTextureRect(const Rect& rect);
    const Rect& getTextureRect() const { return _rect; }

    void setFlippedX(bool flipped);
    void setFlippedY(bool flipped);
    bool isFlippedX() const { return _flippedX; }
    bool isFlippedY() const { return _flippedY; }

    void setBlend(Blend blend) { _blend = blend; }
    Blend getBlend() const { return _blend; }

    // The picture fills it.
    void setContentSize(const Size& size) override;
    void updateColor() override;
    void draw(Renderer& renderer, const Transform& toWorld) override;

protected:
    // Sets the texture coordinates of the quad for a rectangle of the image.
    virtual void setTextureCoords(const Rect& rect);
    void setTextureCoords(float left, float top, float right, float bottom);
    // The quad of the picture in the node's own space.
    Quad& quad() { return _quad; }

private:
    friend class ProgressTimer;

    RefPtr<Texture> _texture;
    Rect _rect;
    bool _flippedX = false, _flippedY = false;
    Blend _blend;
    Quad _quad;
};

// Keeps sprites of one texture. They are drawn together anyway; it gives them a common place in the order.
class BatchNode : public Node {
public:
    static BatchNode* create(Texture* texture, int capacity = 0) { return make<BatchNode>(texture, capacity); }
    using Node::init;
    bool init(Texture* texture, int capacity);
    Texture* getTexture() const { return _texture; }

private:
    RefPtr<Texture> _texture;
};

// Shows a part of a sprite's picture: a bar that grows from its midpoint.
class ProgressTimer : public Node {
public:
    ProgressTimer();
    static ProgressTimer* create(Sprite* sprite) { return make<ProgressTimer>(sprite); }
    using Node::init;
    bool init(Sprite* sprite);

    void setSprite(Sprite* sprite);
    Sprite* getSprite() const { return _sprite; }
    // 0 to 100.
    void setPercentage(float percentage);
    float getPercentage() const { return _percentage; }
    // Where the bar starts, as a fraction of the picture: (0, 0.5) grows to the right.
    void setMidpoint(Vec2 midpoint) { _midpoint = midpoint; }
    // How much the percentage changes each axis: (1, 0) is a horizontal bar.
    void setBarChangeRate(Vec2 rate) { _changeRate = rate; }

    void draw(Renderer& renderer, const Transform& toWorld) override;

private:
    RefPtr<Sprite> _sprite;
    float _percentage = 0;
    Vec2 _midpoint{0, 0.5f}, _changeRate{1, 0};
};

// Draws lines at once from a node's draw function.
class Pen {
public:
    Pen(Renderer& renderer, const Transform& toWorld) : _renderer(renderer), _toWorld(toWorld) {}
    void setColor(Color4F color) { _color = color; }
    void setWidth(float width) { _width = width; }
    void line(Vec2 from, Vec2 to);
    void polygon(std::span<const Vec2> points, bool closed = true);
    // An outline that lies within the rectangle.
    void rect(const Rect& rect);
    void fill(const Rect& rect);

private:
    Renderer& _renderer;
    const Transform& _toWorld;
    Color4F _color;
    float _width = 1;
};

}  // namespace eng
