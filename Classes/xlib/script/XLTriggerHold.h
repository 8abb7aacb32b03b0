#pragma once

#include "xlib/script/XLKd7Trigger.h"

// Keeps a story waiting while something is shown. It lets it go on exactly once: when that is over, or at the latest when the
// owner of the hold is gone.
class XLTriggerHold {
public:
    XLTriggerHold() = default;
    XLTriggerHold(const XLTriggerHold&) = delete;
    XLTriggerHold& operator=(const XLTriggerHold&) = delete;
    ~XLTriggerHold() { resume(); }

    // May be null: then nobody waits. Another one that was held goes on.
    void setTrigger(XLKd7Trigger* trigger) {
        if (trigger == _trigger) return;
        resume();
        _trigger = trigger;
    }
    XLKd7Trigger* getTrigger() const { return _trigger; }

    void pause() {
        if (!_trigger) return;
        _trigger->setIsPause(true);
        _isHeld = true;
    }
    void resume() {
        if (std::exchange(_isHeld, false)) _trigger->setIsPause(false);
    }

private:
    RefPtr<XLKd7Trigger> _trigger;
    bool _isHeld = false;
};
