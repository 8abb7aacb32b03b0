#pragma once

#include "xlib/scene/XLSceneKd7.h"
#include "xlib/scene/XLToolbar.h"

#include <map>

// Stands in for the first scene of the game: the player's city, in which people walk about.
class XSceneSample : public XLSceneKd7, public XLKd7ScriptDelegate {
    XL_CLASS(XSceneSample, XLSceneKd7)
    void ready() override;

    int getVarValue(int index) override { return _variables[index]; }
    void setVarValue(int index, int value) override { _variables[index] = value; }
    int getFunctionValue(int) override { return 0; }
    void executeAction(int id, XLKd7Trigger* trigger) override;

protected:
    XLController* createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) override;

private:
    std::map<int, int> _variables;
};

// Shows what screens are made of.
class XToolbarSample : public XLToolbar {
    XL_CLASS(XToolbarSample, XLToolbar)
    void setup() override;
};
