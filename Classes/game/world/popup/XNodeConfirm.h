#pragma once

#include "xlib/node/XLNode.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/world/XLWorld.h"

// A question that the player has to answer before he goes on, or a message that he has to close.
class XNodeConfirm : public XLNode {
    XL_CLASS(XNodeConfirm, XLNode)
    XL_NODE(XLMenuItem, ButtonYes)
    XL_NODE(XLMenuItem, ButtonNo)
    XL_NODE(XLMenuItem, ButtonConfirm)
    XL_HANDLER(buttonYesClicked)
    XL_HANDLER(buttonNoClicked)
    XL_NODE(Node, MessageContainer)
    XL_NODE(XLLabelTTF, LableTitle)

    bool init() override;

    enum ButtonType { YesNo, Confirm };
    void setButtonType(int type);
    // An empty title keeps that of the layout.
    void setTitle(const std::string& title);
    // A text that is too long even in the smallest letters gets a larger panel.
    void setMessage(const std::string& text);
    // Hears the answer, with the node's tag. An empty handler changes nothing.
    void setDelegate(const XLDialogHandler& handler);

    void onEnter() override;
    virtual bool onTouchBegan(Touch*) { return true; }
    void onTouchMoved(Touch*) {}
    void onTouchEnded(Touch*) {}
    void onTouchCancelled(Touch*) {}
    void cleanup() override;

private:
    bool showPanel(const char* layout);
    void answer(bool yes);

    XLDialogHandler _delegate;
    WeakPtr<Node> _panel;
    WeakPtr<XLLabelTTF> _message;
    int _buttonType = YesNo;
    std::string _title;
};
