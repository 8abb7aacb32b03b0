#pragma once

#include "xlib/panel/XLUIViewController.h"

class XLTextFieldTTF;

// The player gives his lord another name. The settings offer it from time to time.
class ZolUpdateName : public XLUIViewController {
    XL_PANEL(ZolUpdateName, XLUIViewController, "updateUserName", dimmed)
    XL_NODE(XLNode, UserContainer)
    XL_HANDLER(buttonComfirmClicked)
    XL_HANDLER(buttonBackClicked)

    void viewDidLoad() override;
    virtual void serviceFinished(const std::string& name);

private:
    XLTextFieldTTF* _name = nullptr;
};

// The same with a card from the bag. The name has to be typed twice.
class XUIChangeNameCtrl : public XLUIViewController {
    XL_PANEL(XUIChangeNameCtrl, XLUIViewController, "changeName")
    XL_NODE(XLNode, UserContainer)
    XL_NODE(XLNode, UserAgainContainer)
    XL_HANDLER(buttonComfirmClicked)
    XL_HANDLER(buttonBackClicked)

    void viewDidLoad() override;
    virtual void handle(const std::string& name);
    virtual void comfirm(bool yes);

private:
    XLTextFieldTTF* _name = nullptr;
    XLTextFieldTTF* _nameAgain = nullptr;
};
