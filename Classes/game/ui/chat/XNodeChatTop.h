#pragma once

#include "xlib/layout/XLXUINode.h"

class XCPChat;
class XUserProfileNotif;

// The band at the top of every map, which each system notice crosses once. It is hidden while there is none.
class XNodeChatTop : public XLXUINode {
    XL_LAYOUT(XNodeChatTop, XLXUINode, "chat_sys_top")
    XL_NODE(XLNode, ClipZone)

    using XLXUINode::init;
    bool init() override;
    virtual void chatsObserverNotif(XUserProfileNotif* notif);
    // Starts all that waits, one line after the other, once the last ones are through.
    virtual void tickPerSecond5(float);
    virtual void minusCount();
    // The links of a line take no touch beside the band.
    bool isPointInView(Vec2 worldPoint) const override;

private:
    void startLine(const XCPChat* chat);

    std::vector<RefPtr<XCPChat>> _pendingChats;
    int _runningCount = 0;
};
