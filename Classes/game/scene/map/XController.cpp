/*
 * Passes a tap on to notifyClicked() unless canClicked() refuses, which it does here while an
 * answer is awaited.
 */
#include "game/scene/map/XController.h"

#include "game/world/popup/XNodeUtil.h"
#include "xlib/sprite/XLSprite.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XController)

bool XController::init(XLScene* scene) {
    if (!XLController::init()) return false;
    _scene = scene;
    return true;
}

void XController::clicked() {
    if (canClicked()) notifyClicked();
}

void XController::setShowWaitNode(bool show) {
    static constexpr int waitingTag = 2;
    // Without a node not even the flag changes. A repeated call with the same state returns here
    // too, so the wait node does not restart.
    if (show == _isWaiting || !getNode()) return;
    _isWaiting = show;
    getNode()->removeChildByTag(waitingTag);
    if (!show) return;
    Node* waiting = XNodeUtil::createWaitNode();
    // The flag is already set, so taps stay blocked even when there is no wait node to show.
    if (!waiting) return;
    waiting->setPosition(getTipPointInNode());
    getNode()->addChild(waiting, 0, waitingTag);
}

void XController::showErrorNode(const std::string& text) { XLPostMessage(text); }

Vec2 XController::getTipPointInNode() const {
    if (const XLSprite* sprite = getNodeSprite()) return sprite->getPointCenter();
    if (!getNode()) return {};
    const Size size = getNode()->getContentSize();
    return {size.width / 2, size.height / 2};
}
