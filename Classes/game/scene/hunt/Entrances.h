// The figures that lead to the mini-games.
#pragma once

#include "game/scene/map/XControllerEntrance.h"

class XActionDefault;

// In the home city: to the map of the mini-games.
class XControllerMiniGame : public XControllerEntrance {
    XL_CLASS(XControllerMiniGame, XControllerEntrance)
    void notifyClicked() override;
};

// To the hunt's main window, if the server agrees.
class XControllerHuntingGame : public XControllerEntrance {
    XL_CLASS(XControllerHuntingGame, XControllerEntrance)
    void notifyClicked() override;

private:
    void serviceFinished(XActionDefault* answer);
};

// Two games that are not open yet.
class XControllerFlishGame : public XControllerEntrance {
    XL_CLASS(XControllerFlishGame, XControllerEntrance)
    void notifyClicked() override;
};
class XControllerPlantGame : public XControllerFlishGame {
    XL_CLASS(XControllerPlantGame, XControllerFlishGame)
};

// To the lords whose grain can be stolen. No map has such a figure yet.
class XControllerTouCaiSelector_test : public XControllerEntrance {
    XL_CLASS(XControllerTouCaiSelector_test, XControllerEntrance)
    void notifyClicked() override;
};
