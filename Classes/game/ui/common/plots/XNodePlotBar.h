#pragma once

#include "xlib/node/XLNode.h"

// The bar at the bottom right of a farm or of private mines, with the list of thefts. It has no size of its own.
class XNodePlotBar : public XLNode {
    XL_CLASS(XNodePlotBar, XLNode)
    XL_OPTIONAL_NODE(XLNode, StolenRecords)  // for lines 180 wide

    XLNode* getLayoutRoot() const { return _layoutRoot; }

protected:
    bool initWithLayout(const char* layoutName);
    // Moves the layout's pieces with these tags to the right, or back with a negative distance.
    void slide(int firstTag, int lastTag, float distance);
    static constexpr float slideSeconds = 0.2f;

private:
    XLNode* _layoutRoot = nullptr;  // a child
};
