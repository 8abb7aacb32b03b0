#pragma once

#include "game/scene/story/XNodeColumnText.h"
#include "xlib/script/XLTriggerHold.h"

// Writes a text over the scene in columns, from the right to the left, one character after the other. A tap shows all of it, the
// next one closes it. Until then the story waits.
class XNodePushStrings : public XLNode {
public:
    // Rich text; "${我}" is the player.
    static XNodePushStrings* create(const std::string& text) { return make<XNodePushStrings>(text); }
    using XLNode::init;
    virtual bool init(const std::string& text);

    XLKd7Trigger* getTrigger() const { return _hold.getTrigger(); }
    void setTrigger(XLKd7Trigger* trigger) { _hold.setTrigger(trigger); }
    virtual void show();

private:
    void startWord(const Array* characters);
    void startOneByOne(float);
    void coverNodeClicked(Ref*);
    void runHideAction();
    void runRemoveAction();

    XLTriggerHold _hold;
    RefPtr<XNodeColumnText> _textNode;
    bool _allShown = false, _removed = false;
};
