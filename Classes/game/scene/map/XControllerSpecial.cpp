/*
 * Enables the controller for taps once the base's init() has succeeded.
 */
#include "game/scene/map/XControllerSpecial.h"

XL_REGISTER(XControllerSpecial)

bool XControllerSpecial::init() {
    if (!XController::init()) return false;
    setEnabled(true);
    return true;
}
