/*
 * Fades all sprites of a tree to one common opacity, whatever each had before.
 */
#include "xlib/action/XLFadeToChildren.h"

#include "engine/render/Sprite.h"

static uint8_t firstOpacity(Node* node) {
    while (!as<Sprite>(node)) {
        if (node->getChildren().empty()) return 0;
        node = node->getChildren().front();
    }
    return node->getOpacity();
}

static void setOpacityOfAll(Node* node, uint8_t opacity) {
    if (as<Sprite>(node)) node->setOpacity(opacity);
    for (const auto& child : node->getChildren()) setOpacityOfAll(child, opacity);
}

void XLFadeToChildren::startWithTarget(Node* target) {
    FadeTo::startWithTarget(target);
    // Has to follow the base call, so that the value of the first sprite is the one that stays.
    _start = firstOpacity(target);
}

void XLFadeToChildren::update(float progress) {
    // From 200 to 100, half the way gives 150.
    const float opacity = static_cast<float>(_start) + static_cast<float>(_end - _start) * progress;
    setOpacityOfAll(getTarget(), static_cast<uint8_t>(opacity));
}
