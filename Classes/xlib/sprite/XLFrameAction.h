#pragma once

#include "engine/action/Action.h"

using namespace eng;

// Plays the animation of an XLSprite for as long as it is on stage.
class XLFrameAction : public Action {
public:
    static XLFrameAction* create() { return autorelease(new XLFrameAction); }
    void step(float seconds) override;
    void update(float) override {}
    bool isDone() const override;
};
