/*
 * Plays a scroll with a text on it: it flies in closed, unrolls, and its characters then fade in
 * one after another. Each stage starts the next by a call at the end of its actions, from addRoll
 * to startMove to startWord, which schedules startOneByOne until no character is left. Taps on the
 * cover are ignored until the text exists; then one shows all of it, and one on a finished text
 * closes the scroll. The _hold that show pauses is resumed on closing.
 */
#include "game/scene/story/XNodeEdicts.h"

#include "game/model/user/XUserUtil.h"
#include "xlib/action/XLClipRectAction.h"
#include "xlib/node/XLCoverNode.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/richtext/XLCoreNodesSupport.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/world/XLRefrence.h"

static constexpr int endPicture = 564, paperPicture = 565;
static constexpr float fontSize = 30;
static constexpr Vec2 firstPlace{460, 283};
static constexpr float rowStep = 35, columnStep = 45;
static constexpr float secondsToUnroll = 0.4f, secondsPerCharacter = 0.2f;

static XLGraph* picture(int number) {
    XLGraph* graph = XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(number);
    // An empty graph takes the place of a missing picture, so callers need no null check.
    return graph ? graph : XLGraph::create();
}

static TimedAction* eased(TimedAction* action) { return EaseInOut::create(action, 2); }

bool XNodeEdicts::init(const std::string& text) {
    if (!XLNode::init()) return false;
    const std::string black = "<font color=\"#000000\">" + XUserUtil::fillNameInRichText(text) + "</font>";
    // Kept until startWord, which places them once the paper is open.
    _characters = XLCoreNodesSupport::sharedSupport()->createNodes(black, fontSize);
    setContentSize(XLMultiResolutionManager::sharedManager()->getDesignSize());
    setAnchorPoint(XL_HCENTER_VCENTER);
    addPaper();
    addRoll();
    XSoundEngine::playEffect("yx_debuff.mp3");
    XLCoverNode* cover = XLCoverNode::create();
    cover->setIsBeganNotify(false);
    cover->setTarget(this, &XNodeEdicts::coverNodeClicked);
    addChild(cover);
    return true;
}

void XNodeEdicts::addPaper() {
    XLGraph* sheet = picture(paperPicture);
    sheet->setAnchorPoint(XL_LEFT_BOTTOM);
    _paper = XLNode::create();
    // The wrapper takes the size of the sheet, so that the clip rectangle and the text's place are
    // both measured from the paper's bottom left corner.
    _paper->setContentSize(sheet->getContentSize());
    _paper->setAnchorPoint(XL_HCENTER_VCENTER);
    _paper->setPosition(getPointCenter());
    _paper->setVisible(false);
    _paper->addChild(sheet);
    addChild(_paper, 1);
}

// The closed scroll: its two ends, and a little of the paper between them.
void XNodeEdicts::addRoll() {
    constexpr float stripWidth = 60;
    _strip = picture(paperPicture);
    const Rect sheet = _strip->getTextureRect();
    // Cuts the strip from the middle of the picture: of a sheet 800 wide it takes 370 to 430.
    const float left = sheet.getMinX() + (sheet.size.width - stripWidth) / 2;
    _strip->setTextureRect({left, sheet.getMinY(), stripWidth, sheet.size.height});
    _leftEnd = picture(endPicture);
    _leftEnd->setAnchorPoint(XL_RIGHT_VCENTER);
    _rightEnd = picture(endPicture);
    _rightEnd->setFlippedX(true);
    _rightEnd->setAnchorPoint(XL_LEFT_VCENTER);

    XLNode* roll = XLNode::create();
    for (XLGraph* part : {_strip.get(), _leftEnd.get(), _rightEnd.get()}) roll->addChild(part);
    // The roll begins beyond the lower right corner. Its flight takes 0.5 seconds, and the turn
    // waits 0.3 and takes 0.2, so both end together before startMove is called.
    roll->setPosition(getContentSize().width + 300, -_leftEnd->getContentSize().height / 2);
    roll->setRotation(-50);
    addChild(roll);
    roll->runAction(Sequence::create(eased(Parallel::create(MoveTo::create(0.5f, getPointCenter()),
                                                            Sequence::create(Delay::create(0.3f), RotateTo::create(0.2f, 0)))),
                                     Call::create(this, &XNodeEdicts::startMove)));
}

void XNodeEdicts::startMove() {
    const auto [width, height] = _paper->getContentSize();
    // From here the real paper takes the place of the strip.
    _strip->setVisible(false);
    // The ends are anchored at their inner edges and stop 5 within the paper's border: at a width
    // of 800, at -395 and 395 from the middle.
    _leftEnd->runAction(eased(MoveTo::create(secondsToUnroll, {5 - width / 2, 0})));
    _rightEnd->runAction(eased(MoveTo::create(secondsToUnroll, {width / 2 - 5, 0})));
    _paper->setVisible(true);
    _paper->setClipSize(true);
    // At a width of 800 the paper first shows only from 390 to 410. The clip then grows to 10
    // beyond both sides, in the same time and with the same easing as the ends move.
    _paper->setClipRect({width / 2 - 10, 0, 20, height});
    _paper->runAction(Sequence::create(eased(XLClipRectAction::create(secondsToUnroll, {-10, 0, width + 20, height})),
                                       Call::create(this, &XNodeEdicts::startWord)));
}

void XNodeEdicts::startWord() {
    // Once _words is set, coverNodeClicked begins to take taps.
    _words = XNodeColumnText::create(_characters.get(), rowStep, columnStep);
    _words->setPosition(firstPlace);
    _paper->addChild(_words);
    // Shows the first character at once instead of after 0.2 seconds. A text without characters
    // sets _finished here, and nothing is scheduled.
    startOneByOne(0);
    if (!_finished) schedule(&XNodeEdicts::startOneByOne, secondsPerCharacter);
}

void XNodeEdicts::startOneByOne(float) {
    if (_words->showNext()) return;
    _finished = true;
    unschedule(&XNodeEdicts::startOneByOne);
}

void XNodeEdicts::coverNodeClicked(Ref*) {
    if (!_words) return;  // still on its way
    // The exchange gives the old value. While characters still appear it is false, and the tap
    // goes on to show them all; after that, or once the last has appeared by itself, it is true
    // and the tap closes the scroll.
    if (std::exchange(_finished, true)) {
        _hold.resume();
        // This may release the node, so _hold is resumed before it and nothing is touched after
        // it.
        removeFromParent();
        return;
    }
    // Without this, startOneByOne would go on and fade in again what showAll has just shown.
    unscheduleAll();
    _words->showAll();
}

void XNodeEdicts::show() {
    _hold.pause();
    setPosition(_screenHalfPos);
    setScale(XLMultiResolutionManager::sharedManager()->scaleWithScreenSize());
    XLRefrence::sharedRefrence()->getCurToolbar()->addChild(this);
}
