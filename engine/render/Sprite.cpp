/*
 * Turns pictures, bars, lines and filled rectangles into coloured vertices for the renderer. A
 * sprite keeps one quad in its own space: texture, rectangle and flips decide its texture
 * coordinates, the content size its positions, the shown colour its colours. Drawing then only
 * moves a copy into the world. The progress bar cuts its part out of the quad of a sprite it
 * holds, while the pen stores no shapes and sends them at once.
 */
#include "engine/render/Sprite.h"

#include "engine/render/ColorProduct.h"

namespace eng {

static void mapPositions(Quad& quad, const Transform& transform) {
    for (Vertex* corner : {&quad.bottomLeft, &quad.bottomRight, &quad.topLeft, &quad.topRight}) {
        corner->position = transform.apply(corner->position);
    }
}

// ---------------------------------------------------------------- Sprite

Sprite::Sprite() { setAnchorPoint({0.5f, 0.5f}); }

Sprite* Sprite::create(const std::string& path) { return makeWith<Sprite>(&Sprite::initWithFile, path); }

Sprite* Sprite::create(Texture* texture) {
    return makeWith<Sprite>(static_cast<bool (Sprite::*)(Texture*)>(&Sprite::initWithTexture), texture);
}

Sprite* Sprite::create(Texture* texture, const Rect& rect) {
    return makeWith<Sprite>(static_cast<bool (Sprite::*)(Texture*, const Rect&)>(&Sprite::initWithTexture), texture, rect);
}

bool Sprite::init() {
    initWithTexture(nullptr, Rect{});
    // True even without a texture, where initWithTexture returns false, so that an empty sprite
    // can be made.
    return true;
}

bool Sprite::initWithFile(const std::string& path) { return initWithTexture(TextureCache::get().addFile(path)); }

bool Sprite::initWithTexture(Texture* texture) {
    return initWithTexture(texture, Rect(Vec2{}, texture ? texture->getContentSize() : Size{}));
}

bool Sprite::initWithTexture(Texture* texture, const Rect& rect) {
    setTexture(texture);
    setTextureRect(rect);
    return texture != nullptr;
}

void Sprite::setTexture(Texture* texture) {
    if (texture == _texture) return;
    _texture = texture;
    setTextureCoords(_rect);
}

void Sprite::setTextureRect(const Rect& rect) {
    _rect = rect;
    setContentSize(rect.size);
    setTextureCoords(rect);
}

void Sprite::setFlippedX(bool flipped) {
    if (flipped == _flippedX) return;
    _flippedX = flipped;
    setTextureCoords(_rect);
}

void Sprite::setFlippedY(bool flipped) {
    if (flipped == _flippedY) return;
    _flippedY = flipped;
    setTextureCoords(_rect);
}

void Sprite::setTextureCoords(const Rect& rect) {
    // Without a texture there is no size to divide by; setTexture calls this again with the kept
    // rectangle once there is one.
    if (!_texture) return;
    Size whole = _texture->getContentSize();
    // Rows of the image run downwards, so the rectangle's greatest y is the bottom. In a texture
    // of 100 by 50, a rectangle at (10, 5) of 20 by 10 gives left 0.1, right 0.3, top 0.1 and
    // bottom 0.3; flipping x swaps left and right.
    float left = rect.getMinX() / whole.width, right = rect.getMaxX() / whole.width;
    float top = rect.getMinY() / whole.height, bottom = rect.getMaxY() / whole.height;
    if (_flippedX) std::swap(left, right);
    if (_flippedY) std::swap(top, bottom);
    setTextureCoords(left, top, right, bottom);
}

void Sprite::setTextureCoords(float left, float top, float right, float bottom) {
    _quad.bottomLeft.texture = {left, bottom};
    _quad.bottomRight.texture = {right, bottom};
    _quad.topLeft.texture = {left, top};
    _quad.topRight.texture = {right, top};
}

void Sprite::setContentSize(const Size& size) {
    Node::setContentSize(size);
    // The bottom left corner is left alone as the origin of the node's space. Texture coordinates
    // stay as they are, so another size stretches the picture.
    _quad.bottomRight.position = {size.width, 0};
    _quad.topLeft.position = {0, size.height};
    _quad.topRight.position = size;
}

void Sprite::updateColor() {
    Color4B color = premultiplied(getShownColor(), getShownOpacity());
    _quad.bottomLeft.color = _quad.bottomRight.color = _quad.topLeft.color = _quad.topRight.color = color;
}

void Sprite::draw(Renderer& renderer, const Transform& toWorld) {
    if (!_texture || getShownOpacity() == 0) return;
    Quad quad = _quad;
    mapPositions(quad, toWorld);
    renderer.addQuads({&quad, 1}, _texture, getProgram(), _blend);
}

// ---------------------------------------------------------------- BatchNode

bool BatchNode::init(Texture* texture, int) {
    _texture = texture;
    return texture != nullptr;
}

// ---------------------------------------------------------------- ProgressTimer

ProgressTimer::ProgressTimer() { setAnchorPoint({0.5f, 0.5f}); }

bool ProgressTimer::init(Sprite* sprite) {
    setSprite(sprite);
    return sprite != nullptr;
}

void ProgressTimer::setSprite(Sprite* sprite) {
    _sprite = sprite;
    if (sprite) setContentSize(sprite->getContentSize());
}

void ProgressTimer::setPercentage(float percentage) { _percentage = std::clamp(percentage, 0.0f, 100.0f); }

static Color4B tinted(Color4B color, Color4B tint) {
    return {product(color.r, tint.r), product(color.g, tint.g), product(color.b, tint.b), product(color.a, tint.a)};
}

void ProgressTimer::draw(Renderer& renderer, const Transform& toWorld) {
    if (!_sprite || !_sprite->getTexture() || _percentage <= 0) return;
    // The shown part of each axis grows from the midpoint in both directions.
    float missing = 1 - _percentage / 100;
    Vec2 part{1 - _changeRate.x * missing, 1 - _changeRate.y * missing};
    // Splits what is missing around the midpoint. At 25 percent with a rate of (1, 0), part is
    // (0.25, 1): a midpoint of (0, 0.5) shows x from 0 to 0.25, one of (0.5, 0.5) shows 0.375 to
    // 0.625. A rate of 0 keeps an axis whole.
    Vec2 low{_midpoint.x * (1 - part.x), _midpoint.y * (1 - part.y)};
    const Quad& whole = _sprite->quad();
    Color4B tint = premultiplied(getShownColor(), getShownOpacity());
    // Position and texture coordinates are mixed with the same fractions, so the picture is cut
    // off and not squeezed, and a flipped sprite stays flipped.
    auto corner = [&](float x, float y) {
        auto between = [&](Vec2 Vertex::*value) {
            Vec2 bottom = (whole.bottomLeft.*value).lerp(whole.bottomRight.*value, x);
            return bottom.lerp((whole.topLeft.*value).lerp(whole.topRight.*value, x), y);
        };
        return Vertex{between(&Vertex::position), between(&Vertex::texture), tinted(whole.bottomLeft.color, tint)};
    };
    Vec2 high = low + part;
    Quad quad{corner(low.x, low.y), corner(high.x, low.y), corner(low.x, high.y), corner(high.x, high.y)};
    mapPositions(quad, toWorld);
    renderer.addQuads({&quad, 1}, _sprite->getTexture(), _sprite->getProgram(), _sprite->getBlend());
}

// ---------------------------------------------------------------- Pen

void Pen::line(Vec2 from, Vec2 to) {
    Vec2 ends[] = {from, to};
    polygon(ends, false);
}

static Color4B premultiplied(Color4F color) {
    // The product is clamped, not the factors. part(1) gives the alpha itself: with 0.5 for a
    // colour and for alpha, the colour becomes 64 and alpha 128.
    auto part = [&](float value) { return static_cast<uint8_t>(std::lround(std::clamp(value * color.a, 0.0f, 1.0f) * 255)); };
    return {part(color.r), part(color.g), part(color.b), part(1)};
}

void Pen::polygon(std::span<const Vec2> points, bool closed) {
    if (points.size() < 2) return;
    Color4B color = premultiplied(_color);
    // A closed outline has one more line, from the last point back to the first, which the modulo
    // below reaches.
    size_t lines = closed ? points.size() : points.size() - 1;
    for (size_t i = 0; i < lines; ++i) {
        Vertex ends[] = {{_toWorld.apply(points[i]), {}, color}, {_toWorld.apply(points[(i + 1) % points.size()]), {}, color}};
        _renderer.addLines(ends, _width);
    }
}

void Pen::rect(const Rect& rect) {
    // Moves the lines inwards by half their width, so that their outer edge meets the rectangle's
    // edge: a width of 2 moves each by 1.
    float half = _width / 2, left = rect.getMinX() + half, right = rect.getMaxX() - half;
    float bottom = rect.getMinY() + half, top = rect.getMaxY() - half;
    Vec2 corners[] = {{left, bottom}, {right, bottom}, {right, top}, {left, top}};
    polygon(corners);
}

void Pen::fill(const Rect& rect) {
    Color4B color = premultiplied(_color);
    Quad quad{{rect.origin, {}, color},
              {{rect.getMaxX(), rect.getMinY()}, {}, color},
              {{rect.getMinX(), rect.getMaxY()}, {}, color},
              {{rect.getMaxX(), rect.getMaxY()}, {}, color}};
    mapPositions(quad, _toWorld);
    _renderer.addQuads({&quad, 1}, nullptr);
}

}  // namespace eng
