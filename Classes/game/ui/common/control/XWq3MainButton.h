#pragma once

#include "xlib/widget/XLMenuItem.h"

// A button of the main screen. It sinks while it is pressed, and can glow to catch the player's eye.
class XWq3MainButton : public XLMenuItem {
    XL_CLASS(XWq3MainButton, XLMenuItem)
    using XLMenuItem::init;
    bool init(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member) override;

    // Behind the picture, larger and slower or smaller and faster, until it is stopped.
    virtual void startLightAtion() { pulse(0.9f, 0.7f, 0.8f); }
    virtual void playLightAtion() { pulse(0.6f, 0.4f, 0.5f); }
    virtual void stopLightAtion();

private:
    void pulse(float large, float small, float seconds);
    Node* findLight() const;
};
