#pragma once

#include "xlib/reflect/Reflect.h"

// What the client does by itself from the login until the player is back on the cover. XUserScheduler does it with requests,
// which stand above the state of the player: it is found by its name.
class MainGameClock : public Ref, public XLReflectable {
public:
    // False when nobody plays.
    virtual bool init() = 0;
    virtual void start() = 0;
    virtual void clean() = 0;
    // The player was away: the next second fetches what he has missed.
    XL_VALUE(bool, EnterForgroundTag)
};
