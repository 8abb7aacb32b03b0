/*
 * Gives each reader his own copy of a chat line and decides who hears what. Both kinds of line go
 * through addLine, which makes room in the channel, sets a rising time and stores the text in
 * Base64; postChat then adds the speaker, while postNotice leaves the line without one.
 * ChatSendAction checks channel and length before it posts anything. It hands private lines to
 * whisper and those for ShiTu to writeToPartner, and gives the others to each playable reader who
 * hears them.
 */
#include "practice/chat/Chat.h"

#include "practice/legion/Legions.h"
#include "practice/rivals/Rivals.h"
#include "practice/sect/Deeds.h"

#include <algorithm>

namespace practice {

// ---------------------------------------------------------------- lines

static Number roomIn(Channel channel) {
    // Indexed by Channel, so the order has to follow the enum: Legion is 2 and reads
    // "chatNumberAlliance". Channels that share the System number are still counted apart, by
    // their own type.
    static constexpr const char* keys[] = {"World",  "Country", "Alliance", "Private", "System",
                                           "System", "System",  "System",   "ShiTu"};
    return definedNumber(std::string("chatDefinition.chatNumber") + keys[static_cast<int>(channel)]);
}

static Record addLine(Player& reader, Channel channel, const std::string& content) {
    const auto type = static_cast<int>(channel);
    std::vector<Record> lines = reader.items("PChat");
    // The client turns lines of the same time round.
    const Number time = lines.empty() ? now() : std::max(now(), lines.back().number("sendTime") + 1);
    // The time above needs the last line of any channel, so the other channels leave this local
    // list only now.
    std::erase_if(lines, [&](const Record& line) { return line.number("typeId") != type; });
    const Number room = roomIn(channel);
    // Makes room for the new line: with room for 20 and 22 lines kept, the oldest three go and 19
    // stay. The first condition ends the loop when the room is 0.
    for (Number oldest = 0; oldest < std::ssize(lines) && oldest <= std::ssize(lines) - room; ++oldest)
        reader.removeItem(lines[static_cast<size_t>(oldest)]);

    // A counter that goes on rising, so that a removed line's uid is not used again.
    const std::string uid = "chat-" + std::to_string(reader.hidden().add("chatLines", 1));
    const Json::Value line =
        object({{"uid", uid}, {"typeId", type}, {"content", toBase64(content)}, {"sendTime", time}, {"vipType", -1}});
    // Without room the line is not kept, but the caller still gets a record to write to.
    return room > 0 ? reader.addItem("PChat", line) : Record(line);
}

Record postChat(Player& reader, Channel channel, const Data& speaker, const std::string& text) {
    const Record line = addLine(reader, channel, text);
    line["senderUid"] = speaker.text("uid");
    line["senderName"] = speaker.text("name");
    line["vipType"] = vipStateOf(speaker);
    line["svip"] = speaker.number("vipShowLevel") > 100;
    if (channel == Channel::Private) line["receiverName"] = reader.text("name");
    return line;
}

Record postNotice(Player& reader, const std::string& markup, Channel channel) { return addLine(reader, channel, markup); }

// ---------------------------------------------------------------- mark-up

std::string escapeMarkup(const std::string& text) {
    std::string escaped;
    for (const char each : text) {
        // "<" becomes "&#60;". The bytes of a Chinese character in UTF-8 match none of the five,
        // so they pass unchanged.
        if (std::string_view("<>&\"'").find(each) == std::string_view::npos) escaped += each;
        else escaped += "&#" + std::to_string(each) + ";";
    }
    return escaped;
}

// Elements do not nest: the font around the link ends before it, and begins again.
static std::string link(const std::string& tag, const std::string& attribute, const std::string& value,
                        const std::string& caption) {
    return "</font><" + tag + " " + attribute + "=\"" + escapeMarkup(value) + "\">" + escapeMarkup(caption) + "</" + tag +
           "><font color=\"0xe4e33e\">";
}

// Not escaped here, because link does that, and a second time would spoil the codes.
static std::string captionOf(const std::string& specId) { return "[" + spec(specId).text("cnname") + "]"; }

std::string equipLink(const std::string& specId) { return link("itemBtn", "itemAtt", specId, captionOf(specId)); }
std::string heroLink(const std::string& specId) { return link("hero", "heroAtt", specId, captionOf(specId)); }
std::string battleLink(const std::string& fightUid, const std::string& caption) {
    return link("battle", "battleAtt", fightUid, caption);
}

// ---------------------------------------------------------------- speaking

void requireChatLength(const std::string& text) {
    const Number longest = definedNumber("chatDefinition.chatContentLengthMax");
    require(countCharacters(text) >= definedNumber("chatDefinition.chatContentLengthMin"), "请输入聊天内容");
    require(countCharacters(text) <= longest, "聊天内容不能超过" + std::to_string(longest) + "个字");
}

static void whisper(Player& speaker, const std::string& nick, const std::string& text) {
    Player* receiver = nick.empty() ? nullptr : findPlayer("name", nick);
    require(receiver, "该玩家不存在");
    require(receiver->uid() != speaker.uid(), "不能和自己私聊");
    // In this copy postChat names the reader, who is the speaker himself, so the receiver has to
    // be put in his place.
    postChat(speaker, Channel::Private, speaker, text)["receiverName"] = nick;
    if (receiver->isPlayable()) postChat(*receiver, Channel::Private, speaker, text);
}

static bool hears(const Player& reader, const Player& speaker, Channel channel) {
    if (channel == Channel::Country) return reader.number("country") == speaker.number("country");
    return channel == Channel::World || findLegionOf(reader) == findLegionOf(speaker);
}

ON_ACTION(ChatSendAction, "pItemUid:text typeId:int content:text nick:text") {
    const auto channel = static_cast<Channel>(call.number("typeId"));
    // The four channels from System to Farm are refused, so that no player's line appears among
    // the game's own.
    require((channel >= Channel::World && channel <= Channel::Private) || channel == Channel::ShiTu, "没有这个频道");
    const std::string text = fromBase64(call.text("content"));
    requireChatLength(text);
    if (channel == Channel::Private) return whisper(player, call.text("nick"), text);
    if (channel == Channel::ShiTu) return writeToPartner(call, player, text);

    const bool isNeutral = player.number("country") == definedNumber("countryDefinition.countryNeutral");
    require(channel != Channel::Country || !isNeutral, "您还没有加入国家");
    require(channel != Channel::Legion || findLegionOf(player), "您还没有加入军团");
    for (Player* reader : allPlayers()) {
        if (reader->isPlayable() && hears(*reader, player, channel)) postChat(*reader, channel, player, text);
    }
}

}  // namespace practice
