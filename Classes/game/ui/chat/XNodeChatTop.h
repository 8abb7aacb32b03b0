#pragma once

#include "xlib/layout/XLXUINode.h"

class XCPChat;
class XUserProfileNotif;

// The band at the top of every map, which each system notice crosses once, one after the other. It is hidden while there is none.
// What waits goes on to the next map with the player.
class XNodeChatTop : public XLXUINode {
    XL_LAYOUT(XNodeChatTop, XLXUINode, "chat_sys_top")
    XL_NODE(XLNode, ClipZone)

    using XLXUINode::init;
    bool init() override;
    // Lets a notice wait with the others. The player's state sees to it by itself, also where no map is.
    virtual void chatsObserverNotif(XUserProfileNotif* notif);
    // Looks for a notice while none is crossing.
    virtual void tickPerSecond5(float);
    // A notice has crossed.
    virtual void minusCount();
    // The links of a line take no touch beside the band.
    bool isPointInView(Vec2 worldPoint) const override;

private:
    void startLine(const XCPChat* chat);
};
