#pragma once

#include "xlib/node/XLNode.h"

// Darkens the screen and keeps it from being touched while the game waits for an answer.
class XNodeWaiting : public XLNode {
public:
    static XNodeWaiting* create() { return make<XNodeWaiting>(); }
    bool init() override;

    // Kept, but not drawn.
    XL_VALUE(std::string, Message)

    void onEnter() override;
    virtual bool onTouchBegan(Touch* touch);
    void onTouchMoved(Touch*) {}
    void onTouchEnded(Touch*) {}
    void onTouchCancelled(Touch*) {}
};
