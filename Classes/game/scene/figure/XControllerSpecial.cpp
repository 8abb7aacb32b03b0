/*
 * Adds nothing to XController but being enabled from its creation.
 */
#include "game/scene/figure/XControllerSpecial.h"

XL_REGISTER(XControllerSpecial)

bool XControllerSpecial::init() {
    if (!XController::init()) return false;
    setEnabled(true);
    return true;
}
