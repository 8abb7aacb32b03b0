/*
 * Lets a sequence switch an XLSprite to a numbered, the default or the standing action between
 * other steps. Each class looks at its target only when the step runs, and a node of another kind
 * is left alone.
 */
#pragma once

#include "engine/action/Action.h"
#include "xlib/sprite/XLSprite.h"

// Steps of a sequence that change what an XLSprite does.
class XLSetCurAction : public InstantAction {
public:
    static XLSetCurAction* create(int action) { return make<XLSetCurAction>(action); }
    virtual bool init(int action) {
        _action = action;
        return true;
    }
    void update(float) override {
        if (auto* sprite = as<XLSprite>(getTarget())) sprite->setCurAction(_action, false);
    }

private:
    int _action = 0;
};

class XLDefaultAction : public InstantAction {
public:
    // No init is needed here, so the object goes straight to autorelease.
    static XLDefaultAction* create() { return autorelease(new XLDefaultAction); }
    void update(float) override {
        if (auto* sprite = as<XLSprite>(getTarget())) sprite->setDefaultAction();
    }
};

class XLStandAction : public InstantAction {
public:
    static XLStandAction* create() { return autorelease(new XLStandAction); }
    void update(float) override {
        if (auto* sprite = as<XLSprite>(getTarget())) sprite->setStandAction();
    }
};
