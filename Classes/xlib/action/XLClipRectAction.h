#pragma once

#include "engine/action/Action.h"
#include "xlib/node/XLNode.h"

// Opens or closes what an XLNode shows of itself: from its present clip rectangle to another one.
class XLClipRectAction : public TimedAction {
public:
    static XLClipRectAction* create(float seconds, const Rect& rect) { return make<XLClipRectAction>(seconds, rect); }
    using TimedAction::init;
    virtual bool init(float seconds, const Rect& rect);
    void startWithTarget(Node* target) override;
    void update(float progress) override;

private:
    Rect _end, _start;
};
