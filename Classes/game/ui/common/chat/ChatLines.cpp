/*
 * Turns a chat record into one line of mark-up. chatLineOf decodes the text, puts the head of its
 * channel before it and adds the closing tags. The head names the channel and, where a player
 * speaks, the sender as a link that carries his uid. Names and the words of players go through
 * asText, so that they can't act as mark-up, while the game's own lines keep theirs.
 */
#include "game/ui/common/chat/ChatLines.h"

#include "game/model/chat/ChatRecords.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/ui/common/chat/ChatType.h"
#include "game/ui/common/time/DateText.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLBase64.h"

static constexpr const char *yellow = "0xe4e33e", *red = "0xff0000", *purple = "0xc675ff";

// What a player has chosen or typed shows as it is, and begins no line of its own.
static std::string asText(std::string text) {
    // Each break becomes one space, so "\r\n" leaves two. The escaping after it keeps a typed tag
    // from being read as one.
    std::ranges::replace_if(
        text, [](char each) { return each == '\n' || each == '\r'; }, ' ');
    return XLCoreTextParser::escape(text);
}

// This one just opens the font and leaves the closing to a later piece; the overload with a text
// closes its own.
static std::string font(const char* color) { return std::string("<font color=\"") + color + "\">"; }
static std::string font(const char* color, const std::string& text) { return font(color) + text + "</font>"; }
static std::string link(const char* tag, const char* attribute, const std::string& value, const std::string& text) {
    // The value is escaped here but the text is not, so a caller has to pass it ready for mark-up,
    // as sender does with a name from asText.
    return std::string("<") + tag + " " + attribute + "=\"" + XLCoreTextParser::escape(value) + "\">" + text + "</" + tag + ">";
}

static std::string sender(const XCPChat* chat) {
    const std::string name = asText(chat->getSenderName());
    const std::string uid = chat->getSenderUid();
    // Without a uid a link would have nothing to lead to, so the name is plain yellow text.
    return uid.empty() ? font(yellow, name) : link("player", "playerAtt", uid, name);
}

static std::string vip(const XCPChat* chat) {
    const int level = chat->getVipType();
    if (level < 0) return {};
    // Level 0 has a mark of its own whatever getSvip says. Level 3 reads 【SVIP3】 or 【VIP3】, and a
    // negative one has returned above without any.
    const std::string mark = level == 0        ? XLLocal::localized("【VIP新手】")
                             : chat->getSvip() ? XLLocal::localized_f("【SVIP%d】", level)
                                               : XLLocal::localized_f("【VIP%d】", level);
    const std::string uid = chat->getSenderUid();
    // The mark is shown only as a link, so a sender without a uid gets none.
    return (uid.empty() ? std::string() : link("vip", "vipAtt", uid, mark)) + font("fff000", {});
}

// In debug builds with the time at which a line was sent.
static std::string worldTag(const XCPChat* chat) {
    if (!XGameConfig::sharedConfig()->isDebug()) return XLLocal::localized("[天下]");
    // The send time is in milliseconds, while chatTimeOf takes seconds.
    return XLLocal::localized_f("[天下]%s", chatTimeOf(chat->getSendTime() / 1000).c_str());
}

static std::string publicHead(const XCPChat* chat, const char* tagColor, const std::string& tag, const char* textColor) {
    return font(tagColor, tag) + vip(chat) + sender(chat) + font(textColor) + XLLocal::localized("说: ");
}

// The names are those of the time at which it was said.
static bool isToPlayer(const XCPChat* chat) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!profile) return false;
    // Uids decide when both are known, since a name may have changed since then: what another
    // player sent was said to this one. If either uid is empty, the receiver's name is compared
    // instead.
    const bool isSenderKnown = !chat->getSenderUid().empty() && !profile->getUid().empty();
    return isSenderKnown ? chat->getSenderUid() != profile->getUid() : chat->getReceiverName() == profile->getName();
}

static std::string privateHead(const XCPChat* chat) {
    const std::string tag = font(purple) + XLLocal::localized("[私聊]");
    if (isToPlayer(chat)) return tag + sender(chat) + font(purple) + XLLocal::localized("对你说: ");
    return tag + font(purple, XLLocal::localized("你对")) + font(yellow, asText(chat->getReceiverName())) + font("0xffff00") +
           XLLocal::localized("说: ");
}

// All up to the text itself, whose font stays open.
static std::string head(const XCPChat* chat) {
    switch (chat->getTypeId()) {
        case ChatType::World: return publicHead(chat, "30c5ca", worldTag(chat), "fff0d7");
        case ChatType::Country: return publicHead(chat, "0xee6a5c", XLLocal::localized("[国家]"), "0xee6a5c");
        case ChatType::Legion: return publicHead(chat, red, XLLocal::localized("[军团]"), red);
        case ChatType::Private: return privateHead(chat);
        case ChatType::System: return font(yellow) + XLLocal::localized("[系统]");
        case ChatType::LegionBattle: return font(yellow);
        case ChatType::PersonalMine:
        case ChatType::Farm: return font("0x00ffffff");
        case ChatType::ShiTu:
            // Lines of "GM" name no sender here, and isFromPlayer leaves their mark-up as it is.
            if (chat->getSenderUid() == "GM") return font(yellow);
            return font(yellow) + sender(chat) + font(red) + XLLocal::localized("说: ");
        // An unknown type is still shown, with its number in red before the text.
        default: return font(red) + XLLocal::localized_f("[错了] ID:%s", std::to_string(chat->getTypeId()).c_str());
    }
}

// All other lines are the game's own, and bring their colours and links along.
static bool isFromPlayer(const XCPChat* chat) {
    const int type = chat->getTypeId();
    // Any type numbered between World and Private counts as a channel of players, so a new one
    // placed there will have its text escaped.
    const bool isChannel = (type >= ChatType::World && type <= ChatType::Private) || type == ChatType::ShiTu;
    return isChannel && !chat->getSenderUid().empty() && chat->getSenderUid() != "GM";
}

std::string chatLineOf(const XCPChat* chat) {
    std::string text;
    // Decoding has to come before the escaping, because the signs of mark-up can't be seen in
    // Base64.
    XLBase64::decodeAndFixUTF8(chat->getContent(), text);
    return "<a>" + head(chat) + (isFromPlayer(chat) ? asText(text) : text) + "</font></a>";
}

std::string chatTimeOf(long long seconds) {
    const std::tm local = localTime(seconds);
    const auto twoDigits = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
    // tm_mon counts from 0, so May is 4 there and 5 here. The hour is not padded, but a minute of
    // 5 becomes "05".
    return XLLocal::localized_f("%d月%d日 %d:%s:%s", local.tm_mon + 1, local.tm_mday, local.tm_hour,
                                twoDigits(local.tm_min).c_str(), twoDigits(local.tm_sec).c_str());
}
