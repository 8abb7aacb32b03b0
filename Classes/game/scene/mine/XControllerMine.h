#pragma once

#include "game/scene/map/XControllerMineEntrance.h"

// On the map of the mini-games: to the public mines.
class XControllerMine : public XControllerMineEntrance {
    XL_CLASS(XControllerMine, XControllerMineEntrance)
    void notifyClicked() override;

protected:
    const char* getGuideName() const override { return "建筑物_银矿"; }
};
