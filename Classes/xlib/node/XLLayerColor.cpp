/*
 * Draws the filled rectangle and then, once a border colour has been set, the outline over it.
 */
#include "xlib/node/XLLayerColor.h"

#include "xlib/node/XLNodeUtil.h"

XL_REGISTER(XLLayerColor)

void XLLayerColor::clearLayerProperties() { XLNodeUtil::clearLayerProperties(this); }

void XLLayerColor::draw(Renderer& renderer, const Transform& toWorld) {
    ColorLayer::draw(renderer, toWorld);
    if (!_border) return;
    Pen pen(renderer, toWorld);
    pen.setColor(*_border);
    pen.rect(Rect({}, getContentSize()));
}
