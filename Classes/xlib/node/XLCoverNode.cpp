/*
 * Sorts each new touch by two screen areas, the hole first, and calls the target either at once or
 * when a claimed touch ends. A touch in the hole is not claimed, so it can be reported only at its
 * beginning.
 */
#include "xlib/node/XLCoverNode.h"

#include "xlib/node/XLTouchable.h"
#include "xlib/sound/XSoundEngine.h"

XL_REGISTER(XLCoverNode)

bool XLCoverNode::init() {
    if (!XLNode::init()) return false;
    setTouchRect({-1000000, -1000000, 2000000, 2000000});
    setPassRectNotify(true);
    setTouchRectNotify(true);
    setIsBeganNotify(true);
    setPlayEffectSound(true);
    setMenuHandlerPriority(-129);
    listenToTouches(this);
    return true;
}

bool XLCoverNode::onTouchBegan(Touch* touch) {
    Vec2 point = touch->getLocation();
    Rect hole = getPassRect();
    bool passes = getPassRectNotify() && hole.size.width > 0 && hole.size.height > 0 && hole.containsPoint(point);
    bool claims = !passes && getTouchRectNotify() && getTouchRect().containsPoint(point);
    if ((passes || claims) && getIsBeganNotify()) notifyTarget();
    return claims;
}

void XLCoverNode::onTouchEnded(Touch*) {
    if (!getIsBeganNotify()) notifyTarget();
}

void XLCoverNode::onTouchCancelled(Touch* touch) {
    // An interrupted touch reports nothing; any other cancelling counts as an end.
    if (!touch->isInterrupted()) onTouchEnded(touch);
}

void XLCoverNode::notifyTarget() {
    // The target may remove the cover during the call, and self keeps it alive until the end.
    RefPtr<XLCoverNode> self = this;
    if (RefPtr<Ref> target = _target.get()) {
        if (getPlayEffectSound()) XSoundEngine::playEffect("yx_anniu.mp3");
        (target.get()->*_member)(this);
    }
    if (getRemoveSelfAfterNotifyTarget()) removeFromParent();
}
