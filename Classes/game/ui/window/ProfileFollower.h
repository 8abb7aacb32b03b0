#pragma once

#include "game/model/user/XCUserProfile.h"

// What the bases of panels and pages have in common, XUIPanelContoller and XNodeProfilePage: they follow the player's state.
template <class Base>
class ProfileFollower : public Base {
protected:
    // From init.
    void followProfile();
    // The player's values, his things or the server's settings have changed, by whatever answer: shows them. Called while the
    // panel or page is in use, once for all changes of a moment.
    virtual void profileChanged() {}
    // Never null: an answer or a tick may come after the player has left for the cover, and where nobody plays this one is empty.
    XCUserProfile* getProfile() const { return _profile; }

private:
    virtual bool isInUse() const { return this->getParent(); }
    void anythingChanged();

    RefPtr<XCUserProfile> _profile;
};
