#include "game/ui/chat/XNodeChatTop.h"

#include "game/model/chat/ChatRecords.h"
#include "game/model/user/PerPlayer.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/ui/common/chat/ChatLines.h"
#include "game/ui/common/chat/ChatType.h"
#include "game/ui/common/chat/XHtmlParser.h"
#include "xlib/action/XLRemoveAction.h"

XL_REGISTER(XNodeChatTop)

static constexpr Vec2 lineStart{473, 30};
// A short notice takes as long as one of this width.
static constexpr float leastWidth = 1100, leastSeconds = leastWidth / 60;

namespace {

// Those that have come since the player did, and have not crossed yet.
class WaitingNotices : public Ref {
public:
    static WaitingNotices* get() { return perPlayer<WaitingNotices>(); }

    bool init() {
        XUserProfileNotifCenter::sharedCenter()->addNodeObserver(this, &WaitingNotices::chatsChanged, "pChats");
        return true;
    }
    void chatsChanged(XUserProfileNotif* notif) {
        const auto* change = as<XUserProfileItemsNotif>(notif);
        if (!change || change->getOperation() == XUserProfileItemsNotif::Removed) return;
        auto* chat = as<XCPChat>(change->getItem());
        if (chat && chat->getTypeId() == ChatType::System && chat->getSendTime() >= _begin) _chats.emplace_back(chat);
    }
    RefPtr<XCPChat> takeFirst() {
        if (_chats.empty()) return nullptr;
        const RefPtr<XCPChat> first = _chats.front();
        _chats.erase(_chats.begin());
        return first;
    }

private:
    const long long _begin = static_cast<long long>(XUserProfileManager::getCurrentTimeSeconds() * 1000);
    std::vector<RefPtr<XCPChat>> _chats;
};

}  // namespace

bool XNodeChatTop::init() {
    if (!XLXUINode::init()) return false;
    WaitingNotices::get();
    Scheduler::get().schedule(this, &XNodeChatTop::tickPerSecond5, 1.0f);
    setVisible(false);
    return true;
}

void XNodeChatTop::chatsObserverNotif(XUserProfileNotif* notif) { WaitingNotices::get()->chatsChanged(notif); }

void XNodeChatTop::tickPerSecond5(float) {
    const bool isOnHiddenMenu = getParent() && !getParent()->isVisibleOnStage();
    if (!isVisible() && !isOnHiddenMenu) minusCount();
}

void XNodeChatTop::minusCount() {
    // The map outlasts the player who leaves for the cover by a moment.
    const bool isPlaying = XUserProfileManager::sharedManager()->getUserProfile();
    const RefPtr<XCPChat> next = isPlaying ? WaitingNotices::get()->takeFirst() : nullptr;
    setVisible(next);
    if (next) startLine(next);
}

// The band shows one line. Gives its width.
static float joinLines(const XHtmlParser* text) {
    static constexpr float gap = 40;
    float width = 0, y = 0;
    for (Node* piece : text->getChildren()) {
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
    const float seconds = leastSeconds * (lineStart.x + width) / (lineStart.x + leastWidth);
    line->setPosition(lineStart);
    line->runAction(Sequence::create(MoveTo::create(seconds, {-width, lineStart.y}), Call::create([this] { minusCount(); }),
                                     XLRemoveAction::create()));
    getClipZone()->addChild(line);
}

bool XNodeChatTop::isPointInView(Vec2 worldPoint) const {
    return isHit(*getClipZone(), Rect({}, getClipZone()->getContentSize()), worldPoint);
}
