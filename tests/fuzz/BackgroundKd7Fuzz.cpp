/*
 * Reads a damaged map background and, if it is accepted, sets up its layers and asks about its
 * last tile.
 */
#include "tests/fuzz/kit/Fuzz.h"
#include "tests/fuzz/kit/FuzzFile.h"
#include "xlib/scene/XLBackgroundKd7.h"

struct BackgroundKd7Fuzz : Fuzz {
    BackgroundKd7Fuzz() : Fuzz(Form::Bytes) { seeds = assets("world", "b*.kd7"); }

    bool read(const std::string& input) override {
        XLBackgroundKd7* background = XLBackgroundKd7::createWithLevel(0);
        if (!background->read(file.streamOf(input))) return false;
        for (Ref* layer : *background->getLayerInfos()) static_cast<XLBackLayerInfoKd7*>(layer)->setup();
        // The size lies one past the last tile: if it converts to 10, 8, tile 9, 7 is asked.
        const Vec2 end = background->convertScenePosToTilePos(background->getMapSize());
        background->walkableAtTilePos(end - Vec2{1, 1});
        return true;
    }

    FuzzFile file;
};
FUZZ_TARGET(BackgroundKd7Fuzz)
