#pragma once

#include "game/model/user/XCUserProfile.h"
#include "xlib/layout/XLXUINode.h"

// The base of a window's pages that show the player's state. There is none while nobody plays.
class XNodeProfilePage : public XLXUINode {
    XL_CLASS(XNodeProfilePage, XLXUINode)
    using XLXUINode::init;
    bool init() override;

protected:
    // An answer or a tick may still reach the page after the player has left for the cover.
    XCUserProfile* getProfile() const { return _profile; }

private:
    RefPtr<XCUserProfile> _profile;
};
