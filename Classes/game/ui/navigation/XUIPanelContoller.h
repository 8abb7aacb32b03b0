#pragma once

#include "game/model/user/XCUserProfile.h"
#include "xlib/panel/XLUIViewController.h"

// The base of panels that show the player's state.
class XUIPanelContoller : public XLUIViewController {
    XL_CLASS(XUIPanelContoller, XLUIViewController)
    using XLUIViewController::init;
    bool init(const std::string& xuiName, XLBundleDir xuiDir, bool dimmed) override;

protected:
    // An answer may still reach the panel after the player has left for the cover.
    XCUserProfile* getProfile() const { return _profile; }

private:
    RefPtr<XCUserProfile> _profile;
};
