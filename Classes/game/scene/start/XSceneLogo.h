#pragma once

#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/scene/XLScene.h"

// The first scene of every start. It goes on to the cover by itself; a client in debug mode lets the tester choose the login
// server before.
class XSceneLogo : public XLScene {
    XL_CLASS(XSceneLogo, XLScene)
    bool init() override;

    virtual void next(float);
    virtual void replace(float);
};

class XControllerInLogo : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XControllerInLogo, XLUIViewController, "logo")
    XL_NODE(Node, Container)
    XL_NODE(XLLabelTTF, LabelTest)
    XL_HANDLER(buttonStartClicked)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void tableViewCellClicked(XLTableView* table, XLTableViewCell* cell) override;
};
