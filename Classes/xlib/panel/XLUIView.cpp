/*
 * Decides what a touch on a panel's view does and when the view is drawn, both by its state. The
 * controller's show action leads the state from Awaited through Arriving to Arrived; Hiding is
 * final. A tap beside the content goes through removeController to the controller, whose hiding
 * comes back here as beginHiding.
 */
#include "xlib/panel/XLUIView.h"

#include "xlib/node/XLTouchable.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/widget/XLButtonGroup.h"

bool XLUIView::init() {
    if (!XLNode::init()) return false;
    setContentSize(_screenSize);
    setSwallowTouch(true);
    return true;
}

void XLUIView::onEnter() {
    XLButtonGroupCache::sharedCache()->removeUnusedObject();  // those of windows that have closed
    registerWithTouchDispatcher();
    XLNode::onEnter();
}

void XLUIView::registerWithTouchDispatcher() {
    // onEnter can come more than once, and a listener left from the last time would hear each
    // touch a second time.
    Touches::get().removeListenersOf(this);
    if (getSwallowTouch()) listenToTouches(this);
}

bool XLUIView::onTouchBegan(Touch* touch) {
    if (_removing) return false;
    // Only a tap that both begins and ends outside closes the panel. A finger put down while the
    // view is still sliding in leaves this false.
    _beganOutside = _state == State::Arrived && getTouchEndRemoveSelf() && touchOutside(touch);
    return true;
}

void XLUIView::onTouchEnded(Touch* touch) {
    if (_beganOutside && touchOutside(touch)) removeController();
}

void XLUIView::onTouchCancelled(Touch* touch) {
    if (!touch->isInterrupted()) onTouchEnded(touch);
}

void XLUIView::beginHiding() {
    // visit holds back only an Awaited view, so the change to Hiding would otherwise make it
    // appear.
    if (_state == State::Awaited) setVisible(false);  // it has never been seen
    _state = State::Hiding;
    Touches::get().interruptWithin(this);
}

void XLUIView::visit(Renderer& renderer, const Transform& parentToWorld) {
    if (_state != State::Awaited) XLNode::visit(renderer, parentToWorld);
}

bool XLUIView::touchOutside(Touch* touch) const {
    return std::ranges::none_of(getChildren(), [&](Node* child) {
        // The fade view is left out, so a tap on it still counts as beside the content.
        return child != _fadeView && isHit(*child, Rect({}, child->getContentSize()), touch->getLocation());
    });
}

void XLUIView::removeController() {
    if (!getTouchEndRemoveSelf() || _removing) return;
    XSoundEngine::playEffect("yx_anniu.mp3");
    // Set before the controller is told, so neither a second call nor a new touch gets through
    // while the panel closes.
    _removing = true;
    if (RefPtr<XLUIViewController> controller = _controller.get()) controller->buttonClosedClicked(nullptr);
}

Node* XLUIView::showFadeView() {
    hideFadeView();
    auto* fadeView = ColorLayer::create(Color4B(0, 0, 0, 0));
    fadeView->runAction(Sequence::create(Delay::create(0.2f), FadeTo::create(0.2f, 153)));
    addChild(fadeView, -1);
    _fadeView = fadeView;
    return fadeView;
}

void XLUIView::hideFadeView() {
    if (_fadeView) keepForFrame(_fadeView.get())->removeFromParent();
    _fadeView = nullptr;
}
