/*
 * Plain value types for points, sizes, rectangles, colours and affine maps, whose operations
 * return new values except for the compound assignments of Vec2. A Rect keeps its low corner as
 * origin and derives the other borders from its size, so its tests expect sizes that are not
 * negative. Transform maps points and rectangles, and a product of transforms chains such maps.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace eng {

struct Vec2 {
    float x = 0, y = 0;

    Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
    Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
    Vec2 operator-() const { return {-x, -y}; }
    Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
    Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    Vec2& operator+=(Vec2 other) { return *this = *this + other; }
    Vec2& operator-=(Vec2 other) { return *this = *this - other; }
    bool operator==(const Vec2&) const = default;

    float length() const { return std::hypot(x, y); }
    float distance(Vec2 other) const { return (*this - other).length(); }
    // A part of 0 gives this point and 1 gives the end; other values run on past them: from 0 to
    // 10, 1.5 gives 15.
    Vec2 lerp(Vec2 end, float part) const { return *this + (end - *this) * part; }
};

struct Size {
    float width = 0, height = 0;

    Size operator*(float factor) const { return {width * factor, height * factor}; }
    bool operator==(const Size&) const = default;
    operator Vec2() const { return {width, height}; }
};

struct Rect {
    Vec2 origin;
    Size size;

    Rect() = default;
    Rect(Vec2 origin, Size size) : origin(origin), size(size) {}
    Rect(float x, float y, float width, float height) : origin{x, y}, size{width, height} {}
    bool operator==(const Rect&) const = default;

    float getMinX() const { return origin.x; }
    float getMidX() const { return origin.x + size.width / 2; }
    float getMaxX() const { return origin.x + size.width; }
    float getMinY() const { return origin.y; }
    float getMidY() const { return origin.y + size.height / 2; }
    float getMaxY() const { return origin.y + size.height; }

    // Borders belong to the rectangle.
    bool containsPoint(Vec2 point) const {
        return point.x >= getMinX() && point.x <= getMaxX() && point.y >= getMinY() && point.y <= getMaxY();
    }
    bool intersectsRect(const Rect& other) const {
        // Rectangles that only touch count as meeting, though their intersection has no area: x
        // from 0 to 2 and from 2 to 5 passes, with a common width of 0.
        return getMaxX() >= other.getMinX() && other.getMaxX() >= getMinX() && getMaxY() >= other.getMinY() &&
               other.getMaxY() >= getMinY();
    }
    // The part that both cover; of size 0 when there is none.
    Rect intersection(const Rect& other) const {
        float left = std::max(getMinX(), other.getMinX()), bottom = std::max(getMinY(), other.getMinY());
        // Without an overlap the difference is negative and max lifts it to 0: spans 0 to 2 and 5
        // to 6 give left 5, and 2 - 5 becomes 0. The origin then lies outside the first span.
        return {left, bottom, std::max(0.0f, std::min(getMaxX(), other.getMaxX()) - left),
                std::max(0.0f, std::min(getMaxY(), other.getMaxY()) - bottom)};
    }
    // The smallest rectangle around both.
    Rect unionWith(const Rect& other) const {
        // A rectangle of size 0 still counts with its origin, so starting from a default Rect
        // draws (0, 0) into the result.
        float left = std::min(getMinX(), other.getMinX()), bottom = std::min(getMinY(), other.getMinY());
        return {left, bottom, std::max(getMaxX(), other.getMaxX()) - left, std::max(getMaxY(), other.getMaxY()) - bottom};
    }
};

struct Color3B {
    uint8_t r = 255, g = 255, b = 255;
    bool operator==(const Color3B&) const = default;
};

struct Color4B {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    Color4B() = default;
    constexpr Color4B(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
    constexpr Color4B(Color3B color, uint8_t a = 255) : r(color.r), g(color.g), b(color.b), a(a) {}
    bool operator==(const Color4B&) const = default;
};

struct Color4F {
    float r = 1, g = 1, b = 1, a = 1;
    Color4F() = default;
    constexpr Color4F(float r, float g, float b, float a) : r(r), g(g), b(b), a(a) {}
    // Maps 0 to 255 onto 0 to 1, so 51 becomes 0.2. Being explicit, it never runs as a silent
    // conversion.
    constexpr explicit Color4F(Color4B color)
        : r(color.r / 255.0f), g(color.g / 255.0f), b(color.b / 255.0f), a(color.a / 255.0f) {}
    bool operator==(const Color4F&) const = default;
};

// x' = a x + c y + tx, y' = b x + d y + ty
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    bool operator==(const Transform&) const = default;
    Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // The smallest upright rectangle around the mapped one: width and height are never negative.
    Rect apply(const Rect& rect) const;
    // Maps by the inner transform first, then by this one.
    Transform operator*(const Transform& inner) const {
        // The inner offset passes through this transform's matrix before tx and ty are added. A
        // scaling by 2 times a shift of 3 gives tx = 6, the other order tx = 3.
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
                b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    // A transform that flattens everything has no inverse; its inverse maps all points to (0, 0).
    Transform inverted() const;
};

}  // namespace eng
