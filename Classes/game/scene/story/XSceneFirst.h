#pragma once

#include "game/scene/story/XSceneScript.h"
#include "xlib/scene/XLToolbar.h"

// The tutorial of a new player. Its script leads him into his city.
class XSceneFirst : public XSceneScript {
    XL_CLASS(XSceneFirst, XSceneScript)
    bool init() override;
    // With "debug" in the configuration the player is asked whether he wants the tutorial.
    void ready() override;

private:
    void scriptConfirm(bool yes, int tag);
};

class XToolbarFirst : public XLToolbar {
    XL_CLASS(XToolbarFirst, XLToolbar)
};
