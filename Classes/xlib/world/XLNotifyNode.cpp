/*
 * Stacks dialogs, the waiting overlay and a message by fixed z orders, replacing the old overlay
 * or message with the new one, and refuses overlays once endWaiting has been called.
 */
#include "xlib/world/XLNotifyNode.h"

static constexpr int dialogZ = 1, waitingZ = 2, messageZ = 3;
static constexpr float messageSeconds = 2;

// A null next only takes the old node away.
static void replace(WeakPtr<Node>& shown, Node* next) {
    if (shown) shown->removeFromParent();
    shown = next;
}

void XLNotifyNode::showDialog(Node* dialog) { addChild(dialog, dialogZ); }

void XLNotifyNode::showMessage(Node* message) {
    replace(_message, message);
    message->runAction(Sequence::create(Delay::create(messageSeconds), RemoveSelf::create()));
    addChild(message, messageZ);
}

void XLNotifyNode::showWaiting(Node* overlay) {
    if (_isWaitingOver) return;
    replace(_overlay, overlay);
    addChild(overlay, waitingZ);
}

void XLNotifyNode::hideWaiting() {
    // XLWaiting counts _waitings up and down; the overlay goes only at zero.
    if (_waitings == 0) replace(_overlay, nullptr);
}

void XLNotifyNode::endWaiting() {
    _isWaitingOver = true;
    replace(_overlay, nullptr);
}
