#pragma once

#include "xlib/scene/XLScene.h"
#include "xlib/world/XLRefrence.h"

class XCAsObject;

// The map on which two legions fight for a city, as the windows on it know it.
class SiegeScene {
public:
    // Null while another scene is on show.
    static SiegeScene* current() { return dynamic_cast<SiegeScene*>(XLRefrence::sharedRefrence()->getCurScene()); }
    virtual ~SiegeScene() = default;

    // Stores who sits where, and shows it. Once the battle has begun that is of no use.
    virtual void showGathering(XCAsObject* gathering) = 0;
    // Shows the bonus of this player, if he has a seat.
    virtual void refreshCtrlByName(const XCAsObject* entry) = 0;
    // All lanes from their beginning.
    virtual void replayBattle() = 0;
};
