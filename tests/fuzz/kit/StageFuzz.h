#pragma once

#include "engine/engine.h"
#include "engine/render/Graphics.h"
#include "tests/fuzz/kit/Fuzz.h"
#include "xlib/util/XLScreen.h"

// A target that makes nodes, with a window in memory.
class StageFuzz : public Fuzz {
protected:
    StageFuzz(Form form, unsigned playsOneIn) : Fuzz(form, playsOneIn) {
        drawsEveryFrame = false;
        promise(stage.open({.headless = true}), "there is a window");
        xlibInit();
        stage.replaceScene(Scene::create());
        stage.step(0);
    }

    // Puts it on stage for a frame, and draws that.
    void show(Node* node) {
        const RefPtr<Node> shown = node;
        stage.getScene()->addChild(shown);
        stage.step();
        stage.capturePixels();
        shown->removeFromParent();
    }

    Stage& stage = Stage::get();
};
