#pragma once

#include "xlib/panel/XLUIViewController.h"

// Explains the pearls that spending earns each week, and how far the player is.
class XUINewPlayerPearlDaily : public XLUIViewController {
    XL_PANEL(XUINewPlayerPearlDaily, XLUIViewController, "newPlayerPearl", dimmed)
    XL_NODE(XLLabelTTF, LabelTi)
    XL_NODE(XLLabelTTF, LabelDes)
    XL_NODE(XLLabelTTF, LabelNow)
    XL_HANDLER(btnCloseClick)

    using XLUIViewController::init;
    // "xuanbi" or "gold".
    virtual bool init(const std::string& kind);
    void viewDidLoad() override;

private:
    std::string _kind;
};
