#pragma once

#include "game/request/mine/XMineManager.h"
#include "game/scene/mine/XControllerMineSelector.h"
#include "game/scene/story/XSceneScript.h"
#include "game/ui/mine/MineMap.h"
#include "xlib/scene/XLToolbar.h"

// One zone of the public mines. XMineManager::enterMine leads here.
class XSceneMine : public XSceneScript, public MineMap {
    XL_CLASS(XSceneMine, XSceneScript)
    bool init() override;
    void ready() override;
    Rect getMapViewRect() const override;

    // The next such scene opens the window of this mine.
    static void setOpenMenu(int index) { XMineManager::sharedManager()->openMenu = index; }
    void flushSceneMines() override;

protected:
    XLController* createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) override;

private:
    std::vector<RefPtr<XControllerMineSelector>> _mineSelectors;  // by their index
};

// Above it: the status menu with the way back to the city, the choice of the zone, and the seizures that are left.
class XToolBarMine : public XLToolbar {
    XL_CLASS(XToolBarMine, XLToolbar)
    bool init() override;
};
