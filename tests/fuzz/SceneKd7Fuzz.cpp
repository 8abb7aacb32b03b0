/*
 * Takes a damaged scene through its whole life, from reading and setup to scheduling and cleanup,
 * even when reading fails.
 */
#include "tests/fuzz/kit/Fuzz.h"
#include "tests/fuzz/kit/FuzzFile.h"
#include "xlib/scene/XLSceneKd7.h"

struct SceneKd7Fuzz : Fuzz {
    SceneKd7Fuzz() : Fuzz(Form::Bytes) { seeds = assets("world", "s*.kd7"); }

    bool read(const std::string& input) override {
        RefPtr<XLSceneKd7> scene = XLSceneKd7::create();
        scene->read(file.streamOf(input));
        scene->setup();
        scene->scheduleSprite(1);
        scene->cleanup();
        return true;
    }

    FuzzFile file;
};
FUZZ_TARGET(SceneKd7Fuzz)
