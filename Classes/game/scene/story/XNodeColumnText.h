#pragma once

#include "xlib/node/XLNode.h"

// A text in columns of eight, from the right to the left, whose first character stands at the node's origin. All are hidden at
// first.
class XNodeColumnText : public XLNode {
public:
    // Whatever among the characters is no label breaks the line.
    static XNodeColumnText* create(const Array* characters, float rowStep, float columnStep) {
        return make<XNodeColumnText>(characters, rowStep, columnStep);
    }
    using XLNode::init;
    bool init(const Array* characters, float rowStep, float columnStep);

    // Fades the next character in. False when none is left.
    bool showNext();
    void showAll();

private:
    int _nextTag = 0;  // the characters are tagged in their order
};
