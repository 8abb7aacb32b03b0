#pragma once

#include "xlib/node/XLLayerColor.h"
#include "xlib/widget/XLLabelGradient.h"

// What the titles and overlays of the story have in common.
struct StoryLook {
    // Letters that glow.
    static constexpr Color4B top{255, 255, 0}, bottom{255, 109, 0};
    static void colorTitle(XLLabelGradient* title) {
        title->setColorGradient(static_cast<int>(0xFF000000), 2, static_cast<int>(0xFFFFFF00), static_cast<int>(0xFFFF6D00));
    }

    // Covers the overlay with black, and after a while calls it.
    template <class Overlay>
    static void fadeToBlack(Overlay* overlay, float fadeSeconds, float holdSeconds, void (Overlay::*then)()) {
        XLLayerColor* black = XLLayerColor::create(static_cast<int>(0xFF000000), overlay->getContentSize());
        black->clearLayerProperties();
        black->setOpacity(0);
        overlay->addChild(black);
        black->runAction(
            Sequence::create(FadeTo::create(fadeSeconds, 255), Delay::create(holdSeconds), Call::create(overlay, then)));
    }
};
