#include "tests/fuzz/FuzzFile.h"
#include "xlib/scene/XLBackgroundKd7.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    FuzzFile file(data, size);
    XLBackgroundKd7* background = XLBackgroundKd7::createWithLevel(0);
    if (!background->read(file.stream())) return 0;
    for (Ref* layer : *background->getLayerInfos()) static_cast<XLBackLayerInfoKd7*>(layer)->setup();
    const Vec2 end = background->convertScenePosToTilePos(background->getMapSize());
    background->walkableAtTilePos(end - Vec2{1, 1});
    return 0;
}
