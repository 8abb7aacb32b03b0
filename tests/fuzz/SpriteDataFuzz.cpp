#include "tests/fuzz/FuzzFile.h"
#include "xlib/sprite/XLSprite.h"

// A figure that loads can do all that it claims to.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    FuzzFile file(data, size);
    RefPtr<XLSpriteData> animation = RefPtr<XLSpriteData>::adopt(new XLSpriteData);
    if (!animation->read(file.stream())) return 0;
    XLSprite* sprite = XLSprite::create();
    sprite->setSpriteData(animation);
    for (int action = 0; action < static_cast<int>(animation->getActions().size()); ++action) {
        sprite->setCurAction(action, true);
        for (int step = 0; step < 3; ++step) sprite->nextFrame(1);
        sprite->isTrans(sprite->getPointCenter());
        sprite->getLastFPoint();
    }
    return 0;
}
