#include "tests/fuzz/FuzzFile.h"
#include "xlib/scene/XLSceneKd7.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    FuzzFile file(data, size);
    RefPtr<XLSceneKd7> scene = XLSceneKd7::create();
    scene->read(file.stream());
    scene->setup();
    scene->scheduleSprite(1);
    scene->cleanup();
    return 0;
}
