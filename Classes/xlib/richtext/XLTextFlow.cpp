/*
 * Lines up pieces at a pen that moves on by their scaled widths.
 */
#include "xlib/richtext/XLTextFlow.h"

#include "xlib/util/XLScreen.h"

void XLTextFlow::add(Node* piece) {
    const float width = piece->getContentSize().width * piece->getScaleX();
    // A piece too wide for any line stays at the start of one.
    if (_pen.x > 0 && _pen.x + width > _width) startLine(_lineStep);
    piece->setAnchorPoint(XL_LEFT_TOP);
    piece->setPosition(_pen);
    _block->addChild(piece);
    _pen.x += width;
}
