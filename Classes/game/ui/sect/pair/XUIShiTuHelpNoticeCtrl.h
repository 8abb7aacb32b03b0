#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLGraph.h"

// Glows on the map while a call for help wants attention, and leads to it.
class XUIShiTuHelpNoticeCtrl : public XLXUINode {
    XL_LAYOUT(XUIShiTuHelpNoticeCtrl, XLXUINode, "shitu_help_notice")
    XL_NODE(XLGraph, Icon)
    XL_HANDLER(showHelpClick)

    using XLXUINode::init;
    bool init() override;
    virtual void refreshNode();

private:
    void helpObserverNotif() { refreshNode(); }
};
