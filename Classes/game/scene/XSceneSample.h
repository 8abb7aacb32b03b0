#pragma once

#include "xlib/scene/XLScene.h"
#include "xlib/scene/XLToolbar.h"

// Stands in for the first scene of the game, and shows what screens are made of.
class XSceneSample : public XLScene {
    XL_CLASS(XSceneSample, XLScene)
    void setup() override;
};

class XToolbarSample : public XLToolbar {
    XL_CLASS(XToolbarSample, XLToolbar)
    void setup() override;
};
