#pragma once

#include "xlib/script/XLTriggerHold.h"
#include "xlib/widget/XLLabelGradient.h"

// A title over the scene, such as "一年以后". It goes by itself or with a tap, and then the story goes on.
class XNodeShowText : public XLLabelGradient {
public:
    static XNodeShowText* create() { return make<XNodeShowText>(); }
    bool init() override;

    XLKd7Trigger* getTrigger() const { return _hold.getTrigger(); }
    // It waits from now on.
    void setTrigger(XLKd7Trigger* trigger);

private:
    void startRemoveAction(Ref*);

    XLTriggerHold _hold;
};
