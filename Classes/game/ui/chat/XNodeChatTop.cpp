#include "game/ui/chat/XNodeChatTop.h"

#include "game/model/chat/ChatRecords.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/common/chat/ChatLines.h"
#include "game/ui/common/chat/ChatType.h"
#include "game/ui/common/chat/XHtmlParser.h"
#include "xlib/action/XLRemoveAction.h"

XL_REGISTER(XNodeChatTop)

static constexpr int lineWidth = 1100;
static constexpr float lineSeconds = lineWidth / 60.0f;
static constexpr Vec2 lineStart{473, 30};

bool XNodeChatTop::init() {
    if (!XLXUINode::init()) return false;
    XUserProfileNotifCenter::sharedCenter()->addNodeObserver(this, &XNodeChatTop::chatsObserverNotif, "pChats");
    Scheduler::get().schedule(this, &XNodeChatTop::tickPerSecond5, 1.0f);
    setVisible(false);
    return true;
}

void XNodeChatTop::chatsObserverNotif(XUserProfileNotif* notif) {
    const auto* change = as<XUserProfileItemsNotif>(notif);
    if (!change || change->getOperation() == XUserProfileItemsNotif::Removed) return;
    auto* chat = as<XCPChat>(change->getItem());
    if (chat && chat->getTypeId() == ChatType::System) _pendingChats.emplace_back(chat);
}

void XNodeChatTop::tickPerSecond5(float) {
    if (_runningCount > 0) return;
    for (const auto& chat : std::exchange(_pendingChats, {})) startLine(chat);
}

void XNodeChatTop::startLine(const XCPChat* chat) {
    XHtmlParser* line = XHtmlParser::parserWithContent(chatLineOf(chat), lineWidth);
    line->setPosition(lineStart);
    line->runAction(Sequence::create(Delay::create(static_cast<float>(_runningCount) * lineSeconds),
                                     MoveTo::create(lineSeconds, {-lineWidth, lineStart.y}),
                                     Call::create([this] { minusCount(); }), XLRemoveAction::create()));
    getClipZone()->addChild(line);
    ++_runningCount;
    setVisible(true);
}

void XNodeChatTop::minusCount() {
    if (--_runningCount == 0) setVisible(false);
}

bool XNodeChatTop::isPointInView(Vec2 worldPoint) const {
    return isHit(*getClipZone(), Rect({}, getClipZone()->getContentSize()), worldPoint);
}
