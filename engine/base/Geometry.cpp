/*
 * Bounds a mapped rectangle by its four corners and inverts a transform through its determinant.
 */
#include "engine/base/Geometry.h"

namespace eng {

Rect Transform::apply(const Rect& rect) const {
    // All four are needed, as a rotation can make any of them the outermost: a quarter turn takes
    // a 2 by 1 rectangle at the origin to x from -1 to 0.
    Vec2 corners[] = {apply(rect.origin), apply(Vec2{rect.getMaxX(), rect.getMinY()}),
                      apply(Vec2{rect.getMinX(), rect.getMaxY()}), apply(Vec2{rect.getMaxX(), rect.getMaxY()})};
    Vec2 low = corners[0], high = corners[0];
    for (Vec2 corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low, Size{high.x - low.x, high.y - low.y}};
}

Transform Transform::inverted() const {
    float determinant = a * d - b * c;
    if (determinant == 0) return {0, 0, 0, 0, 0, 0};
    float f = 1 / determinant;
    return {d * f, -b * f, -c * f, a * f, (c * ty - d * tx) * f, (b * tx - a * ty) * f};
}

}  // namespace eng
