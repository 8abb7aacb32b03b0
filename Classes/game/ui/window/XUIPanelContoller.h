#pragma once

#include "game/ui/window/ProfileFollower.h"
#include "xlib/panel/XLUIViewController.h"

// The base of panels that show the player's state, from viewDidLoad until they hide.
class XUIPanelContoller : public ProfileFollower<XLUIViewController> {
    XL_CLASS(XUIPanelContoller, XLUIViewController)
    using XLUIViewController::init;
    bool init(const std::string& xuiName, XLBundleDir xuiDir, bool dimmed) override;

private:
    bool isInUse() const override { return getParent() && !isHiding(); }
};
