/*
 * Collects new system notices and lets them cross the band one at a time. A tick each second
 * starts the first one while the band is hidden, and from then on the end of one crossing starts
 * the next, until none waits and the band hides again.
 */
#include "game/ui/chat/XNodeChatTop.h"

#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/common/chat/ChatLines.h"
#include "game/ui/common/chat/ChatType.h"
#include "game/ui/common/chat/XHtmlParser.h"
#include "xlib/action/XLRemoveAction.h"

XL_REGISTER(XNodeChatTop)

static constexpr Vec2 lineStart{473, 30};
// A short notice takes as long as one of this width.
static constexpr float leastWidth = 1100, leastSeconds = leastWidth / 60;

bool XNodeChatTop::init() {
    if (!XLXUINode::init()) return false;
    listen();
    Scheduler::get().schedule(this, &XNodeChatTop::tickPerSecond5, 1.0f);
    setVisible(false);
    return true;
}

void XNodeChatTop::listen() {
    // Removed first, because both init and onEnter come here and a notice heard twice would cross
    // twice.
    XUserProfileNotifCenter::sharedCenter()->removeObserver(this);
    XUserProfileNotifCenter::sharedCenter()->addNodeObserver(this, &XNodeChatTop::chatsObserverNotif, "pChats");
}

void XNodeChatTop::onEnter() {
    XLXUINode::onEnter();
    listen();
}

void XNodeChatTop::onExit() {
    XLXUINode::onExit();
    XUserProfileNotifCenter::sharedCenter()->removeObserver(this);
}

void XNodeChatTop::chatsObserverNotif(XUserProfileNotif* notif) {
    const auto* change = as<XUserProfileItemsNotif>(notif);
    if (!change || change->getOperation() == XUserProfileItemsNotif::Removed) return;
    auto* chat = as<XCPChat>(change->getItem());
    // Both times are in milliseconds. Notices sent before this band was made are left out.
    if (chat && chat->getTypeId() == ChatType::System && chat->getSendTime() >= _begin) _waiting.emplace_back(chat);
}

void XNodeChatTop::tickPerSecond5(float) {
    // While the parent is hidden nothing is started, so no notice is used up unseen.
    const bool isOnHiddenMenu = getParent() && !getParent()->isVisibleOnStage();
    if (!isVisible() && !isOnHiddenMenu) minusCount();
}

void XNodeChatTop::minusCount() {
    setVisible(!_waiting.empty());
    if (_waiting.empty()) return;
    startLine(_waiting.front());
    _waiting.erase(_waiting.begin());
}

// The band shows one line. Gives its width.
static float joinLines(const XHtmlParser* text) {
    static constexpr float gap = 40;
    float width = 0, y = 0;
    for (Node* piece : text->getChildren()) {
        // A change of height marks a new line in the text and becomes a gap. Widths 100 and 50 on
        // one line and 80 on the next are put at 0, 100 and 190, 270 in all.
        if (std::exchange(y, piece->getPositionY()) != piece->getPositionY()) width += gap;
        piece->setPosition(width, 0);
        width += piece->getContentSize().width;
    }
    return width;
}

void XNodeChatTop::startLine(const XCPChat* chat) {
    static constexpr int unbroken = 1 << 20;
    XHtmlParser* line = XHtmlParser::parserWithContent(chatLineOf(chat), unbroken);
    const float width = std::max(joinLines(line), leastWidth);
    // Keeps the speed equal for long and short notices, as the way is the start plus the width. A
    // width of 2200 takes about 31 seconds, against 18 for 1100.
    const float seconds = leastSeconds * (lineStart.x + width) / (lineStart.x + leastWidth);
    line->setPosition(lineStart);
    line->runAction(Sequence::create(MoveTo::create(seconds, {-width, lineStart.y}), Call::create([this] { minusCount(); }),
                                     XLRemoveAction::create()));
    getClipZone()->addChild(line);
}

bool XNodeChatTop::isPointInView(Vec2 worldPoint) const {
    return isHit(*getClipZone(), Rect({}, getClipZone()->getContentSize()), worldPoint);
}
