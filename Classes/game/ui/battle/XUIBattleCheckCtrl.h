#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLMenuItem.h"

// Stops a fight for which the heroes lack soldiers, and shows the way to the barracks.
class XUIBattleCheckCtrl : public XLUIViewController {
    XL_PANEL(XUIBattleCheckCtrl, XLUIViewController, "xui_confirm")
    enum Kind : int { NoSoldiers, NotFull, Question };
    using XLUIViewController::init;
    virtual bool init(int kind);
    void viewDidLoad() override;
    virtual void setMessage(const std::string& text);

    XL_NODE(XLMenuItem, ButtonYes)
    XL_NODE(XLMenuItem, ButtonNo)
    XL_NODE(XLMenuItem, ButtonConfirm)
    XL_NODE(XLNode, MessageContainer)
    XL_NODE(XLLabelTTF, LableTitle)
    XL_HANDLER(buttonYesClicked)
    XL_HANDLER(buttonNoClicked)

private:
    void setCaptions(const char* yes, const char* no);

    int _kind = -1;
    WeakPtr<XLLabelTTF> _message;
};
