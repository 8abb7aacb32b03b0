/*
 * Leads touches to the controllers of a scene, steps its figures and passes view requests to the
 * pan and zoom layer. Touches come straight to the scene or, with that layer, through its delegate
 * calls. Both ways meet in press(), which keeps at most one controller pressed, and in
 * onTouchEnded(), which clicks it.
 */
#include "xlib/scene/XLScene.h"

#include "xlib/node/XLTouchable.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/sprite/XLSprite.h"

XL_REGISTER(XLScene)

bool XLScene::init() {
    if (!XLCtrlContainerImpl::init()) return false;
    listenToTouches(this);
    return true;
}

void XLScene::ready() {
    // The loop runs over a copy, so a controller may add or remove others in its ready().
    RefPtr<Array> controllers = Array::create();
    controllers->addObjectsFromArray(getCtrlChildren());
    for (Ref* object : *controllers) static_cast<XLController*>(object)->ready();
}

void XLScene::setEnableSpriteScheduler(bool enabled) {
    // Without this test, a repeated call would schedule the method again.
    if (enabled == _spritesRun) return;
    _spritesRun = enabled;
    if (enabled) schedule(&XLScene::scheduleSprite, 0.1f);
    else unschedule(&XLScene::scheduleSprite);
}

void XLScene::scheduleSprite(float seconds) {
    for (Ref* object : *getCtrlChildren()) {
        XLSprite* figure = static_cast<XLController*>(object)->getNodeSprite();
        if (figure && figure->isVisible() && figure->updateInScreenState()) figure->nextFrame(seconds);
    }
}

XLController* XLScene::findCtrlForPoint(Vec2 point) const {
    for (Ref* object : *getCtrlChildren()) {
        auto* controller = static_cast<XLController*>(object);
        if (controller->containsPoint(point)) return controller;
    }
    return nullptr;
}

// ---------------------------------------------------------------- touches

// One controller is pressed at a time, whichever finger does it.
void XLScene::press(XLController* controller) {
    // Both are held strongly, as touchMoveOut() may run code that lets go of either. _pressed
    // changes before the calls, so code that they run already sees the new state.
    RefPtr<XLController> before = _pressed.get(), now = controller;
    if (before == now) return;
    _pressed = controller;
    if (before) before->touchMoveOut();
    if (now) now->touchMoveIn();
}

XLController* XLScene::controllerUnder(const Touch* touch) const {
    return findCtrlForPoint(convertToNodeSpace(touch->getLocation()));
}

bool XLScene::onTouchBegan(Touch* touch) {
    if (getUseLayerPanZoom()) return false;  // the layer tells
    press(controllerUnder(touch));
    return _pressed;
}

void XLScene::onTouchMoved(Touch* touch) { press(controllerUnder(touch)); }

void XLScene::onTouchEnded(Touch*) {
    RefPtr<XLController> controller = _pressed.get();
    // Cleared before the click, whose code may leave the scene or press something else. A clicked
    // controller gets touchUpInside() and no touchMoveOut().
    _pressed = nullptr;
    // One that has left the scene under the finger is not clicked.
    if (controller && controller->getParent()) controller->touchUpInside();
}

void XLScene::onTouchCancelled(Touch*) { press(nullptr); }

void XLScene::layerPanZoomTouchStartAtPoint(XLLayerPanZoom*, Vec2 point) { press(findCtrlForPoint(point)); }

// A drag lets go of the controller, so nothing is left to click when the finger lifts.
void XLScene::layerPanZoomTouchMoveBegan(XLLayerPanZoom*, Vec2) { press(nullptr); }

void XLScene::layerPanZoomMultiTouchStartCount(XLLayerPanZoom*, int) { press(nullptr); }

// The click goes to the controller that is still pressed, not to one searched for at the point.
void XLScene::layerPanZoomClickedAtPoint(XLLayerPanZoom*, Vec2, int) { onTouchEnded(nullptr); }

void XLScene::layerPanZoomTouchesOver(XLLayerPanZoom*) { press(nullptr); }

// ---------------------------------------------------------------- view

XLLayerPanZoom* XLScene::getLayerPanZoom() const { return getUseLayerPanZoom() ? as<XLLayerPanZoom>(getParent()) : nullptr; }

void XLScene::focusToPosition(Vec2 point, bool animated) {
    if (XLLayerPanZoom* layer = getLayerPanZoom()) layer->setPositionForCenter(point, animated);
}

void XLScene::focusToCenter(bool animated) {
    if (XLLayerPanZoom* layer = getLayerPanZoom()) layer->setPositionForBoundsCenter(animated);
}
