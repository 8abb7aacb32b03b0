/*
 * Turns passing time into visible pictures. setCurAction only resets the counters and raises
 * _needsSetup; the next nextFrame clears the old pictures, shows the first one and from then on
 * counts time against the duration of the current step. setup builds a frame when it is first
 * needed, keeps it below _frames and merely switches visibility afterwards. The geometry and touch
 * queries read the current action's data and need no picture.
 */
#include "xlib/sprite/XLSprite.h"

#include "xlib/action/XLRemoveAction.h"
#include "xlib/ctrl/XLController.h"
#include "xlib/sprite/XLFrameAction.h"
#include "xlib/sprite/XLSpriteFrameNode.h"

// Of the node that holds the pictures, and of the action that plays them.
static constexpr int framesTag = 0xffff;

bool XLSprite::init(XLController* controller) {
    setAnchorIgnored(true);
    setIsInScreen(true);
    setAnimationTimes(-1);
    setController(controller);
    _frames = Node::create();
    _frames->setColorPassedOn(true);
    _frames->setOpacityPassedOn(true);
    addChild(_frames, 0, framesTag);
    return XLNode::init();
}

bool XLSprite::initWithClassID(int classId, XLController* controller) {
    if (!init(controller)) return false;
    setClassID(classId);
    setSpriteData(XLSpriteDataCache::sharedCache()->getSpriteDataForClassID(classId));
    // Forced, because _curAction may already hold this number from before there was any data, and
    // then no counter would be reset.
    setCurAction(getDefaultAction(), true);
    return true;
}

bool XLSprite::initWithAnimName(const std::string& name, XLController* controller) {
    if (!init(controller)) return false;
    _animName = name;
    setSpriteDataWithName(name);
    return true;
}

void XLSprite::setSpriteData(XLSpriteData* data) {
    if (data == _data) return;
    _data = data;
    _needsSetup = true;
    if (data) return;
    // No next frame will come to take the old pictures away.
    _curAction = -1;
    _frames->removeAllChildren();
    _shownFrame = nullptr;
}

void XLSprite::setSpriteDataWithName(const std::string& name) {
    setSpriteData(XLSpriteDataCache::sharedCache()->getSpriteDataForName(name));
    setCurAction(getDefaultAction(), true);
}

void XLSprite::setCurAction(int index, bool force) {
    if (!_data || !_data->getAction(index) || (!force && index == _curAction)) return;
    _preAction = _curAction;
    _curAction = index;
    // The passes counted so far are left alone: they run on across a change of action.
    _curFrameIndex = 0;
    _curFrameTime = 0;
    _actionOver = false;
    _needsSetup = true;
}

// ---------------------------------------------------------------- playing

void XLSprite::startAnimation() {
    // A second one would double the speed.
    if (getActionByTag(framesTag)) return;
    runAction(XLFrameAction::create())->setTag(framesTag);
}

void XLSprite::stopAnimation() { stopActionByTag(framesTag); }

// Does not set the count of passes back. With 2 counted already and times = 3, the next finished
// pass is the last.
void XLSprite::startAnimationTimes(int times) {
    startAnimation();
    setAnimationTimes(times);
}

// Null also when the index is past the last step, which is how nextFrame notices the end of a
// pass.
const XLSpriteAFrame* XLSprite::currentStep() const {
    const XLSpriteAction* action = currentAction();
    const bool exists = action && _curFrameIndex >= 0 && _curFrameIndex < static_cast<int>(action->frames.size());
    return exists ? &action->frames[static_cast<size_t>(_curFrameIndex)] : nullptr;
}

void XLSprite::nextFrame(float seconds) {
    const XLSpriteAFrame* step = currentStep();
    // Behind this line the action has at least one step, so index 0 is valid when finishPass goes
    // back to it.
    if (!step) return;
    if (_needsSetup) {
        _needsSetup = false;
        _frames->removeAllChildren();
        _shownFrame = nullptr;
        setup(*step);
    }
    _curFrameTime += seconds;
    // With a duration of 0.1 and 0.25 seconds gathered, one step is taken and 0.15 stays, enough
    // for the following call to go on at once.
    if (_curFrameTime < step->duration) return;

    _curFrameTime -= step->duration;
    ++_curFrameIndex;
    // Worked out only when a step ends, so it stays true throughout the first step of a repeated
    // pass.
    _actionOver = !currentStep();
    if (_actionOver) finishPass();
    setup(*currentStep());
}

void XLSprite::finishPass() {
    _curFrameIndex = 0;
    setCurAnimationTimes(getCurAnimationTimes() + 1);
    // With times = 1 the first pass makes the count 1, which is no longer below 1, and the sprite
    // goes.
    if (getAnimationTimes() == -1 || getCurAnimationTimes() < getAnimationTimes()) return;
    setVisible(false);
    // Leaving the parent is left to an action, as nextFrame still works with this sprite after the
    // return.
    runAction(XLRemoveAction::create());
}

// A frame is put together once and kept until the action changes, as the first step that showed it has placed it.
void XLSprite::setup(const XLSpriteAFrame& step) {
    // Steps that show the same frame share one node: the frames 3, 4, 3 need only the tags 103 and
    // 104.
    const int tag = step.frameIndex + 100;
    if (_shownFrame && _shownFrame->getTag() == tag) return;
    auto* frame = _frames->childByTag<XLSpriteFrameNode>(tag);
    if (!frame) {
        frame = XLSpriteFrameNode::create();
        frame->setup(_data, step);
        _frames->addChild(frame, 0, tag);
    }
    if (_shownFrame) _shownFrame->setVisible(false);
    _shownFrame = frame;
    frame->setVisible(true);
}

// ---------------------------------------------------------------- where it is

Rect XLSprite::getContentRect() const {
    const XLSpriteAction* action = currentAction();
    return action ? action->contentRect : Rect();
}

Vec2 XLSprite::getPoint(Vec2 ratio) const {
    const Rect rect = getContentRect();
    // For an origin of (-20, 0), a size of 40 by 60 and the ratio (0.5, 0.5) this is (0, 30).
    return rect.origin + Vec2{rect.size.width * ratio.x, rect.size.height * ratio.y};
}

const XLSpriteFrame* XLSprite::firstFrame() const {
    const XLSpriteAction* action = currentAction();
    if (!action || action->frames.empty()) return nullptr;
    // Needs no range check here: reading fails for data in which a step names a frame that does
    // not exist.
    return &_data->getFrames()[static_cast<size_t>(action->frames[0].frameIndex)];
}

// The data counts y downwards, the nodes count it upwards.
static Vec2 upwards(Vec2 point) { return {point.x, -point.y}; }

Vec2 XLSprite::getFirstFPoint() const {
    const XLSpriteFrame* frame = firstFrame();
    return frame && !frame->points.empty() ? upwards(frame->points.front().position) : Vec2();
}

Vec2 XLSprite::getLastFPoint() const {
    const XLSpriteFrame* frame = firstFrame();
    return frame && !frame->points.empty() ? upwards(frame->points.back().position) : Vec2();
}

bool XLSprite::isTrans(Vec2 point) const {
    const XLSpriteAction* action = currentAction();
    if (!action) return true;
    // The rows of the mask go down and are counted from 1.
    const Rect& rect = action->contentRect;
    const auto column = static_cast<int64_t>(std::floor(point.x) - rect.origin.x);
    const auto row = static_cast<int64_t>(rect.size.height - (std::floor(point.y) - rect.origin.y));
    // In a rectangle at (-2, 0), 4 wide and 3 high, the point (0.5, 2.2) has column 2 and row 3 -
    // 2 = 1, hence bit 1 * 4 + 2 = 6.
    const int64_t bit = row * static_cast<int64_t>(rect.size.width) + column;
    const XLData& mask = *action->alphaMask;
    if (bit < 0 || bit >= int64_t{mask.getLength()} * 8) return true;
    // Bits are packed from the lowest one up, so bit 6 is 0x40 in byte 0. A set bit is a solid
    // spot.
    return !(mask.getBytes()[bit / 8] >> (bit % 8) & 1);
}

// ---------------------------------------------------------------- drawing

void XLSprite::visit(Renderer& renderer, const Transform& parentToWorld) {
    if (getIsInScreen() || getAlwaysVisit()) XLNode::visit(renderer, parentToWorld);
}

void XLSprite::updateColor() {
    // The pictures hang below _frames, which passes colour and opacity on to them as init has told
    // it to.
    _frames->setColor(getShownColor());
    _frames->setOpacity(getShownOpacity());
}
