#pragma once

#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLGraph.h"

// Glows on the map when a mail wants attention: the report of an attack, a new player's gift, or a reward to be collected. Each
// scene makes its own, which stays as it is until a mailbox closes.
class XUINodeMailBattle : public XLXUINode {
    XL_LAYOUT(XUINodeMailBattle, XLXUINode, "mail_battle_notice")
    XL_NODE(XLGraph, Icon)
    XL_HANDLER(showMailBtnClick)

    using XLXUINode::init;
    bool init() override;
    virtual void refreshNode();
};
