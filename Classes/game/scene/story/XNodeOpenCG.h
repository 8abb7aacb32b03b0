#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/script/XLTriggerHold.h"

class XLGraph;
class XLLabelGradient;

// One picture of the opening, with a line of text below it.
class XNodeImageCG : public XLNode {
public:
    static XNodeImageCG* create() { return make<XNodeImageCG>(); }
    bool init() override;

    // Whether the text goes at the end.
    XL_VALUE(bool, RemoveLabel)
    // A picture that is missing is left out.
    virtual void setProp(const std::string& caption, const std::string& imageFile);
    virtual void show(FiniteAction* endAction);

private:
    WeakPtr<XLGraph> _image;
    WeakPtr<XLLabelGradient> _caption;
};

// The opening: three pictures, one over the other, while the story waits. The player may skip them.
class XNodeOpenCG : public XLNode {
public:
    static XNodeOpenCG* create() { return make<XNodeOpenCG>(); }

    XLKd7Trigger* getTrigger() const { return _hold.getTrigger(); }
    void setTrigger(XLKd7Trigger* trigger) { _hold.setTrigger(trigger); }
    virtual void show();

private:
    void next();
    void addSkipButton();
    void buttonSkipClicked(Ref*) { startRemoveAction(0.3f, 0.3f); }
    void startRemoveAction(float fadeSeconds, float holdSeconds);
    void removeAction();

    XLTriggerHold _hold;
    size_t _pageCount = 0;  // those that were started
    bool _removing = false;
};
