#pragma once

#include "engine/base/Ref.h"

using namespace eng;

// Begins the game once the device's shell has opened the stage, and hears when the player leaves it and comes back.
class XApplication : public Ref {
public:
    static XApplication* sharedApplication() { return shared<XApplication>(); }
    bool init();

    void launch();

private:
    void willEnterForeground();
};
