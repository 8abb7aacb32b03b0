#pragma once

#include "xlib/node/XLNode.h"

// What floats above one scene. From the bottom up: any number of dialogs, the waiting overlay, one short message. They are not
// known by tags: a dialog's tag is its caller's.
class XLNotifyNode : public XLNode {
public:
    static XLNotifyNode* create() { return make<XLNotifyNode>(); }

    void showDialog(Node* dialog);
    // Each takes the place of the one before it. A message goes by itself.
    void showMessage(Node* message);
    void showWaiting(Node* overlay);
    // The overlay stays while an XLWaiting lasts.
    void hideWaiting();
    // For a scene that the player has to leave: no overlay stands any more, and none comes.
    void endWaiting();

private:
    friend class XLWaiting;

    WeakPtr<Node> _message, _overlay;
    int _waitings = 0;
    bool _isWaitingOver = false;
};
