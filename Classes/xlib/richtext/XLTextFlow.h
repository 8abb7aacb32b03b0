#pragma once

#include "engine/scene/Node.h"

// Sets the pieces of a text, such as letters and links, into lines that hang down from the origin of their block. A piece that
// would pass the width begins the next line.
class XLTextFlow {
public:
    XLTextFlow() = default;
    XLTextFlow(Node* block, float width, float lineStep) : _block(block), _width(width), _lineStep(lineStep) {}

    void add(Node* piece);
    void startLine(float step) { _pen = {0, _pen.y - step}; }
    float getY() const { return _pen.y; }  // of the last line

private:
    Node* _block = nullptr;
    float _width = 0, _lineStep = 0;
    Vec2 _pen;
};
