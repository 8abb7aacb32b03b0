#pragma once

#include "xlib/scene/XLScene.h"
#include "xlib/world/XLRefrence.h"

// What the hunt's windows know of its scene.
class HuntGround {
public:
    // Null when the player is elsewhere.
    static HuntGround* current() { return dynamic_cast<HuntGround*>(XLRefrence::sharedRefrence()->getCurScene()); }

    // Ends the hunt and settles it, unless that is done or under way.
    virtual void finish() = 0;
    // The seconds from one step of the animals to the next, for as long as the hunt lasts.
    virtual void setWalkingInterval(float seconds) = 0;
    // The points for the ranking.
    virtual int getIntegralTotal() const = 0;

protected:
    ~HuntGround() = default;
};
