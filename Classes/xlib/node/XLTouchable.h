#pragma once

#include "engine/input/Touch.h"
#include "xlib/node/XLMultiResolutionManager.h"

using namespace eng;

// For whatever opens or closes over the screen at a tap: a double tap is one tap.
inline void ignoreSecondTap() {
    constexpr float fingerWidth = 50;
    Touches::get().ignoreSecondTap(fingerWidth * XLMultiResolutionManager::sharedManager()->scaleXLUIView());
}

// Leads the touches at the node's place in the drawing order to its onTouchBegan, onTouchMoved, onTouchEnded and
// onTouchCancelled. To be called once, in init: the listener rests while the node is off stage, and ends with it.
template <class T>
TouchListener* listenToTouches(T* node, bool swallow = true) {
    TouchListener* listener = TouchListener::create(swallow);
    listener->began = [node](Touch* touch) { return node->onTouchBegan(touch); };
    listener->moved = [node](Touch* touch) { node->onTouchMoved(touch); };
    listener->ended = [node](Touch* touch) { node->onTouchEnded(touch); };
    listener->cancelled = [node](Touch* touch) { node->onTouchCancelled(touch); };
    Touches::get().addListener(listener, node);
    return listener;
}
