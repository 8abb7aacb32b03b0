/*
 * Writes a text over the scene character by character and closes itself 2 seconds after the end,
 * with a fade of one second. A timer drives startOneByOne until showNext returns false. Both the
 * fade and the second tap lead to runRemoveAction, which resumes the trigger. setTrigger belongs
 * before show, because show pauses the story.
 */
#include "game/scene/story/XNodePushStrings.h"

#include "game/model/user/XUserUtil.h"
#include "game/scene/story/StoryLook.h"
#include "xlib/node/XLCoverNode.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/richtext/XLCoreNodesSupport.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/world/XLRefrence.h"

static constexpr float fontSize = 48;
static constexpr float rowStep = 55, columnStep = 65;
static constexpr float secondsPerCharacter = 0.35f;

bool XNodePushStrings::init(const std::string& text) {
    if (!XLNode::init()) return false;
    setContentSize(XLMultiResolutionManager::sharedManager()->getDesignSize());
    setAnchorPoint(XL_HCENTER_VCENTER);
    const std::string white = "<font color=\"#ffffff\">" + XUserUtil::fillNameInRichText(text) + "</font>";
    startWord(XLCoreNodesSupport::sharedSupport()->createNodes(white, fontSize));

    // Called once by hand, so that the first character does not wait for the timer.
    startOneByOne(0);
    schedule(&XNodePushStrings::startOneByOne, secondsPerCharacter);
    XLCoverNode* cover = XLCoverNode::create();
    cover->setIsBeganNotify(false);
    cover->setTarget(this, &XNodePushStrings::coverNodeClicked);
    addChild(cover);
    return true;
}

// Lays the characters out.
void XNodePushStrings::startWord(const Array* characters) {
    _textNode = XNodeColumnText::create(characters, rowStep, columnStep);
    Rect bounds;
    for (Node* character : _textNode->getChildren()) {
        as<XLLabelTTF>(character)->setGradientColor(StoryLook::top, StoryLook::bottom);
        bounds = bounds.unionWith({character->getPosition(), {1, 1}});
    }
    addChild(_textNode);
    // The columns grow to the left and downwards, so the node is moved the other way by half their
    // extent. With bounds of 66 by 111 it lies 33 to the right of the centre and 55.5 above it.
    _textNode->setPosition(Vec2(getContentSize()) / 2 + Vec2(bounds.size) / 2);
}

void XNodePushStrings::startOneByOne(float) {
    if (_textNode->showNext()) return;
    unschedule(&XNodePushStrings::startOneByOne);
    runAction(Sequence::create(Delay::create(2), Call::create(this, &XNodePushStrings::runHideAction)));
}

void XNodePushStrings::coverNodeClicked(Ref*) {
    if (_allShown) return runRemoveAction();
    _allShown = true;
    // Also stops a hide action that is already waiting. After this tap the text stays until the
    // next one.
    stopAllActions();
    unscheduleAll();
    _textNode->showAll();
}

void XNodePushStrings::runHideAction() {
    if (!_removed) StoryLook::fadeToBlack(this, 1, 0, &XNodePushStrings::runRemoveAction);
}

void XNodePushStrings::runRemoveAction() {
    // A tap and the end of the fade can both arrive here; only the first resumes the story.
    if (std::exchange(_removed, true)) return;
    _hold.resume();
    removeFromParent();
}

void XNodePushStrings::show() {
    _hold.pause();
    setPosition(_screenHalfPos);
    setScale(XLMultiResolutionManager::sharedManager()->scaleWithScreenSize());
    XLRefrence::sharedRefrence()->getCurToolbar()->addChild(this);
}
