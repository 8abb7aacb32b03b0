#pragma once

#include "game/world/popup/XWq3Waiting.h"

class XNodeUtil {
public:
    // The turning wheel, small enough for a button or a figure on a map.
    static Node* createWaitNode() {
        Node* waiting = XWq3Waiting::create();
        if (waiting) XLNodeUtil::scaleToSize(waiting, {50, 50}, true);
        return waiting;
    }
};
