#pragma once

#include "engine/engine.h"

// Centres the frame that marks a choice on a button of the same layout, which has to be anchored at its top left corner.
inline void moveMarkerOnto(eng::Node* marker, const eng::Node* button) {
    const eng::Size size = button->getContentSize();
    if (marker) marker->setPosition(button->getParent()->getPosition() + eng::Vec2{size.width / 2, -size.height / 2});
}
