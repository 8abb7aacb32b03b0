#pragma once

#include "xlib/panel/XLUIViewController.h"

class XLTextFieldTTF;

// Joins a group that has a password, from the list of either version.
class XUIGroupPasswordCtrl : public XLUIViewController {
    XL_PANEL(XUIGroupPasswordCtrl, XLUIViewController, "shop_group_join")
    XL_NODE(XLNode, ChatContainer)
    XL_NODE(XLLabelTTF, LabelRong)
    XL_HANDLER(buttonOkClicked)
    XL_HANDLER(buttonCloseClicked)

    using XLUIViewController::init;
    bool init(const std::string& groupId);
    void viewDidLoad() override;

private:
    void handles();

    std::string _groupId;
    WeakPtr<XLTextFieldTTF> _textField;
};
