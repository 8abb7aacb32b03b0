#pragma once

#include "game/scene/map/XControllerEntrance.h"

class XUserProfileNotif;

// The way into the public mines or the player's own. It appears when he reaches the level at which mines open.
class XControllerMineEntrance : public XControllerEntrance {
    XL_CLASS(XControllerMineEntrance, XControllerEntrance)
    using XControllerEntrance::init;
    bool init() override;
    void ready() override;
    void ctrlDidRemove() override;
    void refresh() override;

    void levelObserverNotif(XUserProfileNotif*) { refresh(); }

protected:
    // The tutorial points at it by this name.
    virtual const char* getGuideName() const { return ""; }
};
