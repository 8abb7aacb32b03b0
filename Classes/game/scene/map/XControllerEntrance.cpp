/*
 * Enables the controller as soon as the base's init() has succeeded.
 */
#include "game/scene/map/XControllerEntrance.h"

XL_REGISTER(XControllerEntrance)

bool XControllerEntrance::init() {
    if (!XController::init()) return false;
    setEnabled(true);
    return true;
}
