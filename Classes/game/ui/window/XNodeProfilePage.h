#pragma once

#include "game/model/user/XCUserProfile.h"
#include "xlib/layout/XLXUINode.h"

// The base of a window's pages that show the player's state. There is none while nobody plays.
//
// What stands in the profile is shown by profileChanged. What comes with an answer of its own is asked for in reload:
//
//     void XNodeJTList::reload() {
//         auto* action = XActionDefault::create<XCRAllianceList>();
//         action->sendForOutcome(this, [this, action] {
//             setOutdated(!action->isSuccessed());
//             …
class XNodeProfilePage : public XLXUINode {
    XL_CLASS(XNodeProfilePage, XLXUINode)
    using XLXUINode::init;
    bool init() override;

    // What stands here may no longer be so, or nothing does, since the server has refused to tell. The page's tab is released
    // then, and makes it anew when it is tapped.
    bool isOutdated() const { return _isOutdated; }
    void setOutdated(bool outdated);
    // Asks the server anew. Called at its midnight, when counts and offers begin again.
    virtual void reload() {}

protected:
    // The player's values, his things or the server's settings have changed, by whatever answer: shows them. Called while the
    // page is in its window, once for all changes of a moment.
    virtual void profileChanged() {}
    // An answer or a tick may still reach the page after the player has left for the cover.
    XCUserProfile* getProfile() const { return _profile; }

private:
    void anythingChanged();
    void dayChanged();

    RefPtr<XCUserProfile> _profile;
    bool _isOutdated = false;
};
