/*
 * Adds the status menu as a child once the base toolbar is initialised.
 */
#include "game/scene/home/XToolbarHome.h"

#include "game/ui/status/XMenuStatus.h"

XL_REGISTER(XToolbarHome)

bool XToolbarHome::init() {
    if (!XLToolbar::init()) return false;
    addChild(XMenuStatus::create());
    return true;
}
