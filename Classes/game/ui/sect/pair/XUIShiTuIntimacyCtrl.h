#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLLabelTTF.h"

// A note of what has raised the pair's intimacy today. The next touch closes it, and still reaches what it was meant for.
class XUIShiTuIntimacyCtrl : public XLXUINode {
    XL_LAYOUT(XUIShiTuIntimacyCtrl, XLXUINode, "shitu_intimacy")
    // What the two have done
    XL_NODE(XLLabelTTF, Label1)
    XL_NODE(XLLabelTTF, Label2)
    XL_NODE(XLLabelTTF, Label3)
    XL_NODE(XLLabelTTF, Label4)
    XL_NODE(XLLabelTTF, Label5)
    // What each has brought, and the sum
    XL_NODE(XLLabelTTF, Label11)
    XL_NODE(XLLabelTTF, Label12)
    XL_NODE(XLLabelTTF, Label13)
    XL_NODE(XLLabelTTF, Label14)
    XL_NODE(XLLabelTTF, Label15)
    XL_NODE(XLLabelTTF, Label20)
    XL_VALUE(XCAsObject*, DataObj)

    using XLXUINode::init;
    virtual bool init(XCAsObject* answer);

    // Below or above the box of a button. Each tells whether the whole note is on the screen.
    bool show(const Rect& button, bool) { return showAt(XL_HCENTER_TOP, {button.getMaxX() - 45, button.getMidY() - 14}); }
    bool showToTop(const Rect& button) { return showAt(XL_HCENTER_BOTTOM, {button.getMidX(), button.getMaxY() + 7}); }
    bool setAnchorPointAndPosition(Vec2 anchor, Vec2 position);

    void onEnter() override;
    void onExit() override;

private:
    bool showAt(Vec2 anchor, Vec2 position);
    void refreshUI();
    bool onTouchBegan();

    RefPtr<TouchListener> _listener;
};
