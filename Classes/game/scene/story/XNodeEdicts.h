#pragma once

#include "game/scene/story/XNodeColumnText.h"
#include "xlib/script/XLTriggerHold.h"

// An edict of the emperor: a scroll flies in and unrolls, and the text appears on it in columns, from the right to the
// left. A tap shows all of it, the next one closes it. Until then the story waits.
class XNodeEdicts : public XLNode {
public:
    // Rich text; "${我}" is the player.
    static XNodeEdicts* create(const std::string& text) { return make<XNodeEdicts>(text); }
    using XLNode::init;
    virtual bool init(const std::string& text);

    XLKd7Trigger* getTrigger() const { return _hold.getTrigger(); }
    void setTrigger(XLKd7Trigger* trigger) { _hold.setTrigger(trigger); }
    virtual void show();

private:
    void addPaper();
    void addRoll();
    void startMove();
    void startWord();
    void startOneByOne(float);
    void coverNodeClicked(Ref*);

    XLTriggerHold _hold;
    RefPtr<Array> _characters;
    RefPtr<XLNode> _paper;
    RefPtr<XNodeColumnText> _words;  // null until the paper is open
    RefPtr<XLGraph> _leftEnd, _rightEnd, _strip;
    bool _finished = false;
};
