#pragma once

#include "game/scene/story/XSceneScript.h"
#include "xlib/scene/XLToolbar.h"

// The valley outside the city, with the entrances of the hunt and of the public mines.
class XScene_MiniGame : public XSceneScript {
    XL_CLASS(XScene_MiniGame, XSceneScript)
    bool init() override;
    Rect getMapViewRect() const override;

protected:
    XLController* createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) override;
};

// Above it: the status menu, with the way back to the city.
class XToolBarMiniGame : public XLToolbar {
    XL_CLASS(XToolBarMiniGame, XLToolbar)
    bool init() override;
};
