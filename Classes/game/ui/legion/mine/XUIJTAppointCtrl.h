#pragma once

#include "xlib/panel/XLUIViewController.h"

class XCAsObject;

// Gives a member one of three offices, or takes his office from him.
class XUIJTAppointCtrl : public XLUIViewController {
    XL_PANEL(XUIJTAppointCtrl, XLUIViewController, "jt_appoint")
    void viewDidLoad() override;

    XL_VALUE(XCAsObject*, DataObj)  // the member

    XL_HANDLER(btnSelClick)
    XL_HANDLER(btnAppointClick)
    XL_HANDLER(btnAppointClick1)  // makes him a plain member
    XL_HANDLER(btnCloseClicked)

private:
    void appoint(int positionId);
    void handleS();

    WeakPtr<Node> _selectionMarker;
    int _selectedTag = 0;
};
