#pragma once

#include "game/world/popup/XWq3Waiting.h"
#include "xlib/node/XLLayerColor.h"

class XNodeUtil {
public:
    // The turning wheel, small enough for a button or a figure on a map.
    static Node* createWaitNode() {
        Node* waiting = XWq3Waiting::create();
        if (waiting) XLNodeUtil::scaleToSize(waiting, {50, 50}, true);
        return waiting;
    }
    // Spreads a pop-up over the whole screen and darkens what lies below it.
    static void dimScreen(XLNode* popUp) {
        popUp->setContentSize(_screenSize);
        popUp->setAnchorPoint(XL_HCENTER_VCENTER);
        popUp->setPosition(_screenHalfPos);
        XLLayerColor* dimmer = XLLayerColor::create(static_cast<int>(0xAA000000), _screenSize);
        dimmer->clearLayerProperties();
        popUp->addChild(dimmer);
    }
};
