#pragma once

#include "game/scene/map/XController.h"

// Somebody who goes his way again and again, once the player has reached his level. The way itself shows and hides him.
class XControllerNPCMove : public XController {
    XL_CLASS(XControllerNPCMove, XController)
    void ready() override;
    void runNextAction();

private:
    std::string _way;
    int _minLevel = 0;
};
