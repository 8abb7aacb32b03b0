#pragma once

#include "game/ui/window/ProfileFollower.h"
#include "xlib/layout/XLXUINode.h"

// The base of a window's pages that show the player's state. What stands in the profile is shown by profileChanged. What comes
// with an answer of its own is asked for with askForContent (PageContent.h): by a new page in init, and in reload by one that its
// window has kept and that is outdated.
class XNodeProfilePage : public ProfileFollower<XLXUINode> {
    XL_CLASS(XNodeProfilePage, XLXUINode)
    using XLXUINode::init;
    bool init() override;

    // What stands here may no longer be so, or nothing does, since asking for it has failed. A window that has kept the page
    // reloads it when it turns to it.
    bool isOutdated() const { return _isOutdated; }
    virtual void reload() {}

private:
    friend void markOutdated(Node* page, bool isOutdated);

    bool _isOutdated = false;
};
