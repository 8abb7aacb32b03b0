/*
 * Blends origin and size of a node's clip rectangle evenly from the values found at the start to
 * the given ones. On a target that is no XLNode it does nothing.
 */
#include "xlib/action/XLClipRectAction.h"

bool XLClipRectAction::init(float seconds, const Rect& rect) {
    _end = rect;
    return init(seconds);
}

void XLClipRectAction::startWithTarget(Node* target) {
    TimedAction::startWithTarget(target);
    if (auto* node = as<XLNode>(target)) _start = node->getClipRect();
}

void XLClipRectAction::update(float progress) {
    auto* node = as<XLNode>(getTarget());
    if (!node) return;
    const Vec2 origin = _start.origin.lerp(_end.origin, progress);
    const Vec2 size = Vec2(_start.size).lerp(Vec2(_end.size), progress);
    node->setClipRect({origin.x, origin.y, size.x, size.y});
}
