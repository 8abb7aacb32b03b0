#pragma once

#include "game/ui/queue/XMenuQueueUnit.h"
#include "xlib/layout/XLXUINode.h"

// The few lines over the map that tell what the player waits for. A tap on them opens the queue window.
class XMenuQueue : public XLXUINode {
    XL_LAYOUT(XMenuQueue, XLXUINode, "menu_left_bottom_queue")
    using XLXUINode::init;
    bool init() override;

    // One of each for every row, from the top.
    XL_NODE(Array, LabelsTitle)
    XL_NODE(Array, LabelsCDTime)
    XL_NODE(Array, GraphsIcon)
    XL_HANDLER(buttonQueueClicked)

    void refresh() override;
    // The queue that can take work sooner comes first.
    static bool compareUnits(Ref* a, Ref* b);

private:
    void fillUnits();
    void tick(float) { refresh(); }
    // Without a unit the row is hidden.
    void showRow(int row, const XMenuQueueUnit* unit);

    RefPtr<Array> _units;
};
