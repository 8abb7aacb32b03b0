#include "game/world/popup/XNodeWaiting.h"

#include "game/world/popup/XNodeConfirm.h"
#include "game/world/popup/XNodeUtil.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/node/XLTouchable.h"

bool XNodeWaiting::init() {
    if (!XLNode::init()) return false;
    XNodeUtil::dimScreen(this);

    // The wheel has a scale of its own.
    XLNode* holder = XLNode::create();
    holder->setPosition(_screenHalfPos);
    holder->setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar());
    holder->addChild(XNodeUtil::createWaitNode());
    addChild(holder);
    listenToTouches(this);
    return true;
}

void XNodeWaiting::onEnter() {
    XLNode::onEnter();
    Touches::get().interruptAll();  // a finger that is down already would still fire what lies below
}

bool XNodeWaiting::onTouchBegan(Touch*) {
    // A dialog below is left to the player: his answer may be what leads on.
    return std::ranges::none_of(getParent()->getChildren(), [](Node* node) { return as<XNodeConfirm>(node); });
}
