#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLLabelTTF.h"

class XCAsObject;
class XUserProfileNotif;

// On the map of the world: how long nobody may attack the player, and the scores of the three countries.
class XNodePVPProtectTime : public XLXUINode {
    XL_LAYOUT(XNodePVPProtectTime, XLXUINode, "chat_sys_top_1")
    XL_NODE(XLLabelTime, LabelWei)
    XL_NODE(XLLabelTime, LabelShu)
    XL_NODE(XLLabelTime, LabelWu)
    XL_NODE(XLGraph, NodeBlank)  // the ground of the two below
    XL_NODE(XLLabelTime, TimeLabel)
    XL_NODE(XLLabelTime, ContentLabel)

    using XLXUINode::init;
    bool init() override;
    void onEnter() override;
    void onExit() override;

    // The answer of the regular poll. Without scores it changes nothing.
    void loadData(XCAsObject* data);
    virtual void minusTime(float);
    void setProtectVisbel(bool visible);
    void timesObserverNotif(XUserProfileNotif*);
};
