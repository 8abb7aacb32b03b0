#pragma once

#include "engine/engine.h"

// Centres the frame that marks a choice on a button of the same layout, which has to be anchored at its top left corner. Fingers
// that rest on what acts on the choice do nothing more.
inline void moveMarkerOnto(eng::Node* marker, const eng::Node* button) {
    eng::Touches::get().interruptAll();
    const eng::Size size = button->getContentSize();
    if (marker) marker->setPosition(button->getParent()->getPosition() + eng::Vec2{size.width / 2, -size.height / 2});
}
