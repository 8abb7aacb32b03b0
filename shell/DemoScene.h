#pragma once

#include "engine/engine.h"

// Shows that the client runs, until the game brings a first scene of its own: a title, a picture and a button.
class DemoScene : public Scene {
public:
    static DemoScene* create() { return make<DemoScene>(); }
    bool init() override;

private:
    void onButton(Ref* sender);

    Label* _answer = nullptr;
    int _clicks = 0;
};
