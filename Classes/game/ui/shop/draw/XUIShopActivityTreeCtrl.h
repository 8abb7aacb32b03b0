#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLGraph.h"

// A tree, and a button after which a ball rolls as the device is tilted.
class XUIShopActivityTreeCtrl : public XLXUINode {
    XL_LAYOUT(XUIShopActivityTreeCtrl, XLXUINode, "shop_mall_shop_activity_tree")
    using XLXUINode::init;
    bool init() override;

    XL_NODE(XLGraph, Tree)
    XL_HANDLER(buttonShakeClicked)
};

// Lies over the tree and holds the ball.
class XUIShopActivityTreeInfoCtrl : public Layer {
public:
    static constexpr int ballTag = 12;
    bool init() override;
    // Listens to the accelerometer until it leaves the stage.
    void start();
    void onExit() override;

private:
    void onAcceleration(Vec2 tilt);

    bool _isListening = false;
};
