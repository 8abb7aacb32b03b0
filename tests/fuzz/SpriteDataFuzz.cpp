/*
 * Loads a damaged animation, gives it to a figure and plays a few frames of each action it lists.
 * Animations that refuse to load end there.
 */
#include "tests/fuzz/kit/Fuzz.h"
#include "tests/fuzz/kit/FuzzFile.h"
#include "xlib/sprite/XLSprite.h"

// A figure that loads can do all that it claims to.
struct SpriteDataFuzz : Fuzz {
    SpriteDataFuzz() : Fuzz(Form::Bytes) { seeds = assets("anim", "*.bxam"); }

    bool read(const std::string& input) override {
        RefPtr<XLSpriteData> animation = RefPtr<XLSpriteData>::adopt(new XLSpriteData);
        if (!animation->read(file.streamOf(input))) return false;
        XLSprite* sprite = XLSprite::create();
        sprite->setSpriteData(animation);
        for (int action = 0; action < static_cast<int>(animation->getActions().size()); ++action) {
            sprite->setCurAction(action, true);
            for (int step = 0; step < 3; ++step) sprite->nextFrame(1);
            // Asked after the steps, so the lookups work on a frame that was reached by playing,
            // not only on the first one.
            sprite->isTrans(sprite->getPointCenter());
            sprite->getLastFPoint();
        }
        return true;
    }

    FuzzFile file;
};
FUZZ_TARGET(SpriteDataFuzz)
