#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/script/XLTriggerHold.h"

// Points at one button or figure, and lets nothing else be touched until the player has pressed it. The story goes on as soon as
// the server has answered what the button asked for.
class XNodeLimitButton : public XLNode {
public:
    // Reads from the trigger: the button's name, a hint, and where that stands (0 below, 1 above, 2 right, 3 left). Without such
    // a button on the screen there is no overlay, and the story does not wait.
    static XNodeLimitButton* show(XLKd7Trigger* trigger) { return make<XNodeLimitButton>(trigger); }
    using XLNode::init;
    bool init(XLKd7Trigger* trigger);

    // By the custom name; null when no visible node has it. Opens the menu in which a button of the status menu lies.
    static Node* findButton(const std::string& name);
    // "${可升阶武将}" and the like stand for the first hero who can be improved that way.
    static std::string convertButtonID(const std::string& name);

    virtual bool onTouchBegan(Touch* touch);
    void onTouchMoved(Touch*) {}
    virtual void onTouchEnded(Touch* touch);
    void onTouchCancelled(Touch* touch);

private:
    bool findTarget();
    void createChild(const std::string& hint, int direction);
    void focusMap();
    Vec2 getTargetPoint() const;
    void updatePosition(float);
    void activateTarget();
    void removeTest(float);
    void close();

    XLTriggerHold _hold;
    std::string _name;
    RefPtr<Node> _target;
    bool _pressed = false, _done = false;
};
