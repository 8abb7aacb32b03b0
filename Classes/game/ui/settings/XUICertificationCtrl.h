#pragma once

#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLGraph.h"

class XActionDefault;
class XLTextFieldTTF;

// Players prove who they are, once, and are rewarded for it. First they read why.
class XUICertificationLoginCtrl : public XLUIViewController {
    XL_PANEL(XUICertificationLoginCtrl, XLUIViewController, "certification_login")
    XL_HANDLER(buttonCloseClicked)
    XL_HANDLER(buttonCertificationClicked)
};

// Name and number of a document.
class XUICertificationAddCtrl : public XLUIViewController {
    XL_PANEL(XUICertificationAddCtrl, XLUIViewController, "certification_add", dimmed)
    XL_NODE(XLLabelTTF, LabelRong)  // what the server objects to
    XL_NODE(XLNode, NameFieldContainer)
    XL_NODE(XLNode, IDFieldContainer)
    XL_HANDLER(buttonCloseClicked)
    XL_HANDLER(buttonSelectClicked)  // the button's tag is the kind of document
    XL_HANDLER(buttonAddClicked)

    void viewDidLoad() override;
    virtual void handle(XActionDefault* action);
    virtual void hideLabel(Ref* sender);

private:
    void showSuccess();
    void showRefusal(const std::string& reason);

    XLTextFieldTTF* _name = nullptr;
    XLTextFieldTTF* _number = nullptr;
    int _documentType = 0;
};

class XUICertificationSuccessCtrl : public XLUIViewController {
    XL_PANEL(XUICertificationSuccessCtrl, XLUIViewController, "certification_add_success", dimmed)
    XL_NODE(XLGraph, Inlay)
    XL_HANDLER(buttonGetClicked)
    XL_HANDLER(buttonCloseClicked)

    void viewDidLoad() override;
};
