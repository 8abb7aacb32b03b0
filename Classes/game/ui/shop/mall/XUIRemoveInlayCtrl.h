#pragma once

#include "xlib/panel/XLUIViewController.h"

// Asks whether a gem is taken out at the cost of a grade, or with a card. Who has no card is led to the mall.
class XUIRemoveInlayCtrl : public XLUIViewController {
    XL_PANEL(XUIRemoveInlayCtrl, XLUIViewController, "strengthen_remove")
    using XLUIViewController::init;
    // Grades count from 0. The opener is a GemRemover.
    virtual bool init(int grade, Node* opener = nullptr);

    XL_HANDLER(btnClosedClick)
    XL_HANDLER(btnCommonClick)
    XL_HANDLER(btnSpecialClick)

private:
    void remove(bool useCard);
    void comfirm(bool yes);

    int _grade = 0;
    RefPtr<Node> _opener;
};
