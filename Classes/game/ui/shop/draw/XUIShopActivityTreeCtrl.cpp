/*
 * Rolls a ball over the tree as the device is tilted. Both nodes register themselves with
 * XGroupManager in init, and the button handler reaches the ball's layer through that manager.
 * Pressing the button starts listening; from then on each accelerometer reading moves the ball,
 * until onExit ends it.
 */
#include "game/ui/shop/draw/XUIShopActivityTreeCtrl.h"

#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "xlib/node/XLMultiResolutionManager.h"

XL_REGISTER(XUIShopActivityTreeCtrl)

bool XUIShopActivityTreeCtrl::init() {
    if (!XLXUINode::init()) return false;
    XGroupManager::sharedManager()->setShopActivityTreeCtrl(this);
    addChild(make<XUIShopActivityTreeInfoCtrl>());
    return true;
}

void XUIShopActivityTreeCtrl::buttonShakeClicked(Ref*) {
    if (auto* layer = XGroupManager::sharedManager()->getShopActivityTreeInfoCtrl()) layer->start();
}

bool XUIShopActivityTreeInfoCtrl::init() {
    constexpr int ballPicture = 738;
    if (!Layer::init()) return false;
    XGroupManager::sharedManager()->setShopActivityTreeInfoCtrl(this);
    XLGraph* ball = commonPicture(ballPicture);
    ball->setPosition(Vec2(50, 50));
    addChild(ball, 0, ballTag);
    return true;
}

void XUIShopActivityTreeInfoCtrl::start() {
    // The flag turns true on the first press, so later presses return here and add no second
    // listener.
    if (std::exchange(_isListening, true)) return;
    Accelerometer::get().addListener(this, [this](float x, float y, float) { onAcceleration(Vec2(x, y)); });
    Accelerometer::get().setEnabled(true);
}

void XUIShopActivityTreeInfoCtrl::onExit() {
    // A layer that was never started skips this, so it does not switch off an accelerometer it did
    // not switch on.
    if (std::exchange(_isListening, false)) {
        Accelerometer::get().removeListeners(this);
        Accelerometer::get().setEnabled(false);
    }
    Layer::onExit();
}

void XUIShopActivityTreeInfoCtrl::onAcceleration(Vec2 tilt) {
    constexpr float gravity = 9.81f;
    Node* ball = getChildByTag(ballTag);
    // The layer does not begin in the corner of the screen, whose edges stop the ball.
    const Vec2 goal = convertToWorldSpace(ball->getPosition() + tilt * gravity);
    const Size screen = Stage::get().getSize();
    // The goal is in world coordinates, so the radius is scaled to match. With a radius of 20 on a
    // screen 960 wide, x stays within 20 to 940.
    const float radius = ball->getContentSize().width / 2 * XLMultiResolutionManager::sharedManager()->scaleXLToolbar();
    ball->setPosition(convertToNodeSpace(
        Vec2(std::clamp(goal.x, radius, screen.width - radius), std::clamp(goal.y, radius, screen.height - radius))));
}
