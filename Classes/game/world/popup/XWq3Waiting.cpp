/*
 * Centres a wheel picture in a node of the same size and turns it until the node goes away.
 */
#include "game/world/popup/XWq3Waiting.h"

#include "xlib/sprite/XLSpriteRes.h"

static constexpr int wheelPicture = 358;
static constexpr float roundSeconds = 0.5f;

bool XWq3Waiting::init() {
    XLGraph* wheel = XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(wheelPicture);
    if (!wheel || !XLNode::init()) return false;
    setContentSize(wheel->getContentSize());
    setAnchorPoint(XL_HCENTER_VCENTER);
    // In a picture 200 wide the turning point is at 101, not 100.
    wheel->setAnchorPoint({0.505f, 0.505f});  // its hub
    wheel->setPosition(getPointCenter());
    wheel->runAction(RepeatForever::create(RotateBy::create(roundSeconds, 360)));
    addChild(wheel);
    return true;
}
