/*
 * Fades a title in for a second, holds it for 1.5 and fades it out for another, then resumes the
 * trigger and removes itself; a tap does so earlier.
 */
#include "game/scene/story/XNodeShowText.h"

#include "game/scene/story/StoryLook.h"
#include "xlib/node/XLCoverNode.h"

bool XNodeShowText::init() {
    if (!XLLabelGradient::init()) return false;
    StoryLook::colorTitle(this);
    setOpacity(0);
    runAction(Sequence::create(FadeTo::create(1, 255), Delay::create(1.5f), FadeTo::create(1, 0),
                               Call::create(this, &XNodeShowText::startRemoveAction)));
    XLCoverNode* cover = XLCoverNode::create();
    cover->setIsBeganNotify(false);
    cover->setTarget(this, &XNodeShowText::startRemoveAction);
    addChild(cover);
    return true;
}

void XNodeShowText::setTrigger(XLKd7Trigger* trigger) {
    _hold.setTrigger(trigger);
    _hold.pause();
}

void XNodeShowText::startRemoveAction(Ref*) {
    _hold.resume();
    // After a tap the sequence must not reach this method again.
    stopAllActions();
    removeFromParent();
}
