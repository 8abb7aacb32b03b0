/*
 * Moves nodes and keeps their depth in step with their height on the map. The moves set the depth
 * once by force at the start, then again only in steps that change y. XLMoveToZOrder also picks
 * the figure's action from the way covered in each step.
 */
#include "xlib/action/XLMoveTo.h"

#include "xlib/scene/XLScene.h"
#include "xlib/sprite/XLSpritePro.h"

bool XLMoveTo::initWithSpeed(float speed, Vec2 from, Vec2 to) {
    // Written this way, the test refuses NaN as well as zero and negative speeds.
    if (!(speed > 0)) return false;
    _speed = speed;
    return init(from.distance(to) / speed, to);
}

static void updateZOrder(Node* node, bool force) {
    if (auto* sprite = as<XLSpritePro>(node)) sprite->updateZOrder(force);
}

void XLPlace::update(float progress) {
    Place::update(progress);
    updateZOrder(getTarget(), true);
}

// ---------------------------------------------------------------- without turning

void XLMoveToWithZOrder::startWithTarget(Node* target) {
    MoveTo::startWithTarget(target);
    updateZOrder(target, true);
}

void XLMoveToWithZOrder::update(float progress) {
    if (progress == 0) return;
    const float before = getTarget()->getPositionY();
    MoveTo::update(progress);
    if (getTarget()->getPositionY() != before) updateZOrder(getTarget(), false);
}

// ---------------------------------------------------------------- turning

static int facing(Vec2 from, Vec2 to) {
    // Equal coordinates count as right and up, so a level walk to the left is LeftUp.
    if (from.x <= to.x) return from.y <= to.y ? XLMoveToZOrder::RightUp : XLMoveToZOrder::RightDown;
    return from.y <= to.y ? XLMoveToZOrder::LeftUp : XLMoveToZOrder::LeftDown;
}

void XLMoveToZOrder::startWithTarget(Node* target) {
    XLMoveTo::startWithTarget(target);
    updateZOrder(target, true);
}

void XLMoveToZOrder::update(float progress) {
    // Without a step, before and after would be equal, and facing would turn the figure to RightUp
    // whatever its way.
    if (progress == 0) return;
    Node* target = getTarget();
    const Vec2 before = target->getPosition();
    XLMoveTo::update(progress);
    const Vec2 after = target->getPosition();
    if (auto* sprite = as<XLSprite>(target)) sprite->setCurAction(facing(before, after), false);
    // A figure inside another node has no place in the scene's order.
    const bool inScene = target->getParent() && target->getParent() == XLRefrence::sharedRefrence()->getCurScene();
    if (inScene && before.y != after.y) updateZOrder(target, false);
}
