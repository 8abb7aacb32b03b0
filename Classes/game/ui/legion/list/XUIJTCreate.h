#pragma once

#include "xlib/panel/XLUIViewController.h"

class XLTextFieldTTF;

// Founds a legion. What was typed is sent as it is, and the server decides.
class XUIJTCreate : public XLUIViewController {
    XL_PANEL(XUIJTCreate, XLUIViewController, "jt_create")
    void viewDidLoad() override;

    XL_NODE(XLNode, ContainerJTName)
    XL_NODE(XLNode, ContainerJTDescript)

    XL_HANDLER(btnCreateJTClick)
    XL_HANDLER(btnCloseClicked)

private:
    void handleS();

    WeakPtr<XLTextFieldTTF> _nameField, _declarationField;
};
