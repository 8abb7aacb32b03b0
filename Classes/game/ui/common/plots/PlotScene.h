#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/scene/XLScene.h"
#include "xlib/world/XLRefrence.h"

// What windows and bars may ask of the farm or the private mines that they lie over.
class PlotScene {
public:
    // Null on any other scene.
    static PlotScene* current() { return dynamic_cast<PlotScene*>(XLRefrence::sharedRefrence()->getCurScene()); }
    static void reloadCurrent() {
        if (PlotScene* scene = current()) scene->reload();
    }

    // Asks the server for the plots, and draws them anew.
    virtual void reload() = 0;
    // XCPlant or XCPersonalMine, in the order of the plots; none before the first answer.
    virtual Array* getRecords() const = 0;
    // Null for a plot that the server has not listed.
    virtual XCAsObject* getRecord(int index) const = 0;

protected:
    ~PlotScene() = default;
};
