#pragma once

#include "game/model/user/XCUserProfile.h"
#include "xlib/panel/XLUIViewController.h"

// The base of panels that show the player's state. They follow it as XNodeProfilePage does.
class XUIPanelContoller : public XLUIViewController {
    XL_CLASS(XUIPanelContoller, XLUIViewController)
    using XLUIViewController::init;
    bool init(const std::string& xuiName, XLBundleDir xuiDir, bool dimmed) override;

    // Asks the server anew. Called at its midnight, when counts and offers begin again.
    virtual void reload() {}

    // The window that the node is in, or null.
    static XUIPanelContoller* windowOf(Node* node);
    // Of a page on show, for windows with tabs. A lit tab takes no tap, so a page releases its own after a refusal.
    virtual void lightTabOf(const Node* /*page*/, bool /*isLit*/) {}

protected:
    // The player's values, his things or the server's settings have changed, by whatever answer: shows them. Called from
    // viewDidLoad until the panel hides, once for all changes of a moment.
    virtual void profileChanged() {}
    // An answer may still reach the panel after the player has left for the cover.
    XCUserProfile* getProfile() const { return _profile; }

private:
    bool isInUse() const { return getParent() && !isHiding(); }
    void anythingChanged();
    void dayChanged();

    RefPtr<XCUserProfile> _profile;
};
