/*
 * Measures the screen in a node's own coordinates, and how far a box must move to fit into a room.
 */
#include "game/world/popup/ScreenRoom.h"

#include "xlib/util/XLScreen.h"

Rect screenIn(const Node* node) {
    const Vec2 origin = node->convertToNodeSpace({}), span = node->convertToNodeSpace(_screenPos) - origin;
    return {origin, Size{span.x, span.y}};
}

// In a room from 0 to 100, a box from 90 to 120 moves by -20. One from -10 to 130 moves by 10: the
// outer max lets the left edge win, as the outer min does for the top.
Vec2 wayInto(const Rect& room, const Rect& box) {
    return {std::max(room.getMinX() - box.getMinX(), std::min(0.0f, room.getMaxX() - box.getMaxX())),
            std::min(room.getMaxY() - box.getMaxY(), std::max(0.0f, room.getMinY() - box.getMinY()))};
}
