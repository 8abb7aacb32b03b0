#pragma once

#include "xlib/node/XLNode.h"

class XLUIViewController;

// The root of every panel. It covers the whole screen and takes every touch that nothing on it wants, so that what lies below
// hears nothing.
class XLUIView : public XLNode {
public:
    static XLUIView* create() { return make<XLUIView>(); }
    bool init() override;

    XL_VALUE(bool, SwallowTouch)        // a change counts from the next time the view comes on stage
    XL_VALUE(bool, TouchEndRemoveSelf)  // a tap beside the panel's content closes it
    virtual XLUIViewController* getContoller() const { return _controller; }
    virtual void setContoller(XLUIViewController* controller) { _controller = controller; }

    virtual void registerWithTouchDispatcher();
    virtual bool onTouchBegan(Touch* touch);
    void onTouchMoved(Touch*) {}
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch* touch);
    // Whether the touch lies on none of the view's children. A dimmed background is one of them.
    virtual bool touchOutside(Touch* touch) const;
    // Closes the panel, once, when a tap beside it may do that.
    virtual void removeController();

    // It covers what lies below as soon as it is on stage, but it is drawn only from beginShowing on, when the window has been
    // filled. Until it has arrived a tap beside the content closes nothing, since the content is not in its place yet.
    void awaitShowing() { proceedTo(State::Awaited); }
    void beginShowing() { proceedTo(State::Arriving); }
    void endShowing() { proceedTo(State::Arrived); }
    // From now on nothing in the view hears a finger, not even one that is down already.
    void beginHiding();
    bool isHiding() const { return _state == State::Hiding; }
    bool isPointInView(Vec2) const override { return !isHiding(); }
    void visit(Renderer& renderer, const Transform& parentToWorld) override;

    // Darkens what lies behind the panel.
    virtual Node* showFadeView();
    virtual void hideFadeView();

    void onEnter() override;

private:
    enum class State { Awaited, Arriving, Arrived, Hiding };
    void proceedTo(State state) {
        if (!isHiding()) _state = state;
    }

    WeakPtr<XLUIViewController> _controller;
    WeakPtr<Node> _fadeView;
    State _state = State::Arrived;
    bool _beganOutside = false, _removing = false;
};
