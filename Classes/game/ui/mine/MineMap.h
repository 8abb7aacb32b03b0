#pragma once

#include "xlib/scene/XLScene.h"
#include "xlib/world/XLRefrence.h"

// What windows and bars may ask of the map of the public mines.
class MineMap {
public:
    // Nothing happens on any other scene.
    static void flushCurrent() {
        if (auto* map = dynamic_cast<MineMap*>(XLRefrence::sharedRefrence()->getCurScene())) map->flushSceneMines();
    }

    // Draws every mine anew from what XMineManager has.
    virtual void flushSceneMines() = 0;

protected:
    ~MineMap() = default;
};
