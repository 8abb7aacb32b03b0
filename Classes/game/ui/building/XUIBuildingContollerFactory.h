#pragma once

#include "game/ui/building/XUIBuildingController.h"

// Knows the panel of each building of the home city.
class XUIBuildingContollerFactory : public Ref {
public:
    static XUIBuildingContollerFactory* create() { return make<XUIBuildingContollerFactory>(); }
    virtual bool init() { return true; }
    // Its building and its figure on the map are still to be set.
    XUIBuildingController* createController(const XCPBuilding* building);
};
