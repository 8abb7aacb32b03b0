#pragma once

#include "xlib/node/XLNode.h"

// Lies invisibly over a screen and decides about every touch that begins: it swallows it, lets it through to what is below, and
// tells its target. At first it swallows all of them.
class XLCoverNode : public XLNode {
    XL_CLASS(XLCoverNode, XLNode)
    bool init() override;

    // On the screen. Touches in the first go through, those in the second are swallowed. Each counts only while it is switched
    // on, and the first only with a size.
    XL_VALUE(Rect, PassRect)
    XL_VALUE(Rect, TouchRect)
    XL_VALUE(bool, PassRectNotify)
    XL_VALUE(bool, TouchRectNotify)
    // The target hears of a touch when it begins; otherwise when a swallowed one ends.
    XL_VALUE(bool, IsBeganNotify)
    XL_VALUE(bool, RemoveSelfAfterNotifyTarget)
    XL_VALUE(bool, PlayEffectSound)
    XL_VALUE(int, MenuHandlerPriority)  // orders nothing: what is drawn last is asked first

    // The member gets the cover. The target is not retained.
    template <class T>
    void setTarget(T* target, void (T::*member)(Ref*)) {
        _target = target;
        _member = objectSelector(member);
    }
    void notifyTarget();

    virtual bool onTouchBegan(Touch* touch);
    virtual void onTouchMoved(Touch*) {}
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch* touch);

private:
    WeakPtr<Ref> _target;
    ObjectSelector _member = nullptr;
};
