/*
 * Plays an animation once with its sound inside a parent node, and can block touches or call back
 * when it is over. The length that the sprite reports drives the rest: the life of the cover, the
 * returned seconds and the delay before the callback.
 */
#include "game/ui/common/picture/Effect.h"

#include "game/ui/common/picture/XWq3UIEffect.h"
#include "xlib/node/XLCoverNode.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/world/XLRefrence.h"

// A cover shields only what is drawn before it: beside the effect it would leave the rest of the window open.
void coverToolbar(float seconds) {
    XLToolbar* toolbar = XLRefrence::sharedRefrence()->getCurToolbar();
    if (!toolbar) return;
    XLCoverNode* cover = XLCoverNode::create();
    toolbar->addChild(cover, std::numeric_limits<int>::max());
    cover->runAction(Sequence::create(Delay::create(seconds), RemoveSelf::create()));
}

float playEffect(const Effect& effect) {
    if (!effect.parent || !effect.parent->isOnStage()) return 0;
    // Comes before the animation is looked up, so the sound is heard even when that is missing.
    if (!effect.sound.empty()) XSoundEngine::playEffect(effect.sound);

    XWq3UIEffect* sprite = XWq3UIEffect::createWithAnimName(effect.animation);
    const float seconds = sprite ? sprite->getActionTime(0) : 0;
    if (seconds <= 0) return 0;
    sprite->setPosition(effect.position.value_or(XLNodeUtil::getPointCenter(effect.parent)));
    effect.parent->addChild(sprite);
    sprite->startAnimationOnce();
    if (effect.covers) coverToolbar(seconds);
    return seconds;
}

float playEffect(const Effect& effect, Node* receiver, std::function<void()> finished) {
    const float seconds = playEffect(effect);
    // A receiver that is off the stage already gets no call, even when there is nothing to wait
    // for.
    if (!receiver || !receiver->isOnStage()) return seconds;
    auto call = [receiver, finished = std::move(finished)] {
        const RefPtr<Node> keep = receiver;
        finished();
    };
    if (seconds > 0) receiver->runAction(Sequence::create(Delay::create(seconds), Call::create(std::move(call))));
    else call();
    return seconds;
}
