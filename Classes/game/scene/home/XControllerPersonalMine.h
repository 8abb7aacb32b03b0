#pragma once

#include "game/scene/map/XControllerMineEntrance.h"
#include "game/ui/common/registry/FeatureGate.h"

// In the home city: to the player's own mines.
class XControllerPersonalMine : public XControllerMineEntrance {
    XL_CLASS(XControllerPersonalMine, XControllerMineEntrance)
    void notifyClicked() override { enterOwnMines(); }

protected:
    const char* getGuideName() const override { return "建筑物_个人矿"; }
};
