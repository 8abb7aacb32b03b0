#pragma once

#include "game/model/chat/ChatRecords.h"
#include "game/model/user/XUserProfileManager.h"
#include "xlib/layout/XLXUINode.h"

class XUserProfileNotif;

// The band at the top of every map, which each system notice crosses once, one after the other. It is hidden while there is none.
// It hears what is sent while its map is in use.
class XNodeChatTop : public XLXUINode {
    XL_LAYOUT(XNodeChatTop, XLXUINode, "chat_sys_top")
    XL_NODE(XLNode, ClipZone)

    using XLXUINode::init;
    bool init() override;
    void onEnter() override;
    void onExit() override;
    // Lets a notice wait with the others.
    virtual void chatsObserverNotif(XUserProfileNotif* notif);
    // Looks for a notice while none is crossing.
    virtual void tickPerSecond5(float);
    // A notice has crossed.
    virtual void minusCount();
    // The links of a line take no touch beside the band.
    bool isPointInView(Vec2 worldPoint) const override;

private:
    void listen();
    void startLine(const XCPChat* chat);

    const long long _begin = static_cast<long long>(XUserProfileManager::getCurrentTimeSeconds() * 1000);
    std::vector<RefPtr<XCPChat>> _waiting;
};
