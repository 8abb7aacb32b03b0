#include "xlib/util/XLMath.h"

#include "engine/base/Random.h"

int xlRandomInt(int a, int b) {
    // A float cannot hold every int.
    return static_cast<int>((static_cast<double>(b) - a) * randomUnit() + a);
}

float xlRandomFloat(float a, float b) { return (b - a) * randomUnit() + a; }

bool XLRectContainsRect(const Rect& outer, const Rect& inner) {
    return outer.getMinX() <= inner.getMinX() && outer.getMinY() <= inner.getMinY() && outer.getMaxX() >= inner.getMaxX() &&
           outer.getMaxY() >= inner.getMaxY();
}

Rect XLRectIntersection(const Rect& r1, const Rect& r2) {
    float left = std::max(r1.getMinX(), r2.getMinX()), bottom = std::max(r1.getMinY(), r2.getMinY());
    return {left, bottom, std::min(r1.getMaxX(), r2.getMaxX()) - left, std::min(r1.getMaxY(), r2.getMaxY()) - bottom};
}
