#pragma once

#include "game/ui/window/XUIPanelContoller.h"

// All that the player waits for: four activities at the top, and below them the builders' queues, of which he can buy more.
class XUIQueueController : public XUIPanelContoller {
    XL_PANEL(XUIQueueController, XUIPanelContoller, "queue_panel")
    using XUIPanelContoller::init;
    bool init() override;

    XL_NODE(Array, ButtonsTopGraph)
    XL_NODE(Array, LabelsTop)
    // These are not in the order of the queues; the cells find their nodes by tag.
    XL_NODE(Array, ButtonsBuildOpen)
    XL_NODE(Array, LabelsBuild)
    XL_NODE(Array, ButtonsBuildGraph)
    XL_NODE(Array, LabelsBuildTitle)
    XL_NODE(Array, ButtonsBuildGraph2)
    XL_HANDLER(buttonb)  // of the queues' buttons that no cell has taken over

    void viewDidLoad() override;

private:
    void topReady();
    void buildReady();
    void confirmFinished(bool yes, int tag);
};
