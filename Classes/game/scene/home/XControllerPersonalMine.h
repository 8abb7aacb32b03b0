#pragma once

#include "game/scene/map/XController.h"

class XUserProfileNotif;

// The way from the home city to the player's own mine. It appears when he has reached the level for it.
class XControllerPersonalMine : public XController {
    XL_CLASS(XControllerPersonalMine, XController)
    using XController::init;
    bool init() override;
    void ready() override;
    void refresh() override;
    void notifyClicked() override;
    void ctrlDidRemove() override;

    void levelObserverNotif(XUserProfileNotif*) { refresh(); }
};
