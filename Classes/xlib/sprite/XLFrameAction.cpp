/*
 * Passes each tick's time to the target sprite until that is off stage.
 */
#include "xlib/sprite/XLFrameAction.h"

#include "xlib/sprite/XLSprite.h"

void XLFrameAction::step(float seconds) {
    if (auto* sprite = as<XLSprite>(getTarget())) sprite->nextFrame(seconds);
}

bool XLFrameAction::isDone() const { return !getTarget() || !getTarget()->isOnStage(); }
