#pragma once

#include "xlib/node/XLNodeUtil.h"

// A stretched picture that lies on one row of a list at a time.
class RowMark {
public:
    // Takes the picture before away, and lays this one on the middle of the cell.
    void moveTo(Node* cell, Node* picture, Vec2 scale, int tag) {
        if (_picture) _picture->removeFromParent();
        _picture = picture;
        if (!picture) return;
        picture->setScale(scale.x, scale.y);
        picture->setPosition(XLNodeUtil::getPointCenter(cell));
        cell->addChild(picture, 1, tag);
    }

private:
    WeakPtr<Node> _picture;
};
