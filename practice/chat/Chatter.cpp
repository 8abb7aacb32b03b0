// The others speak by the clock, round and round through one script. They throw no die, and "shared.chat.isQuiet" silences them.
#include "practice/battle/Fight.h"
#include "practice/chat/Chat.h"
#include "practice/legion/Legions.h"
#include "practice/rivals/Rivals.h"
#include "practice/story/Story.h"

#include <algorithm>

namespace practice {
namespace {

// Twelve is also the length of the script, so one request does not repeat a line.
constexpr Number pause = 2 * minute, linesAtFirst = 7, mostAtOnce = 12;

std::string foundEquipment(const Player& lord) {
    return "恭喜" + escapeMarkup(lord.text("name")) + "在征战中获得" + equipLink("Equip-106") + "，如虎添翼！";
}

std::string foundHero(const Player& lord) {
    return escapeMarkup(lord.text("name")) + "三顾茅庐，终于请得" + heroLink("Hero-9") + "出山！";
}

std::string foughtDuel(const Player& lord) {
    const Player& enemy = playerOf("rival-19");
    // The fight is computed and kept when the line falls due, as the link needs its uid.
    const Fight fight = computeFight(sideOf(lord), sideOf(enemy), 1);
    return escapeMarkup(lord.text("name") + "与" + enemy.text("name")) + "大战一场，" +
           battleLink(keepFight(fight), "[观看战报]");
}

// A line with a notice function leaves its text empty; speakNext posts it on the default channel
// of postNotice.
const struct Line {
    Channel channel;
    size_t speaker;  // among the rivals, from 0
    const char* text;
    std::string (*notice)(const Player&) = nullptr;
} script[] = {
    {Channel::World, 1, "初来乍到，各位主公多多关照！"},
    {Channel::World, 15, "强化装备要趁成功率高的时候，能省不少银币。"},
    {Channel::System, 24, "", foundEquipment},
    {Channel::Country, 9, "敌国又来犯边，国中的兄弟一起打回去！"},
    {Channel::World, 2, "今天的粮价涨了，有余粮的快去卖。"},
    {Channel::Private, 18, "久仰大名，改日演武场切磋一番？"},
    {Channel::System, 21, "", foundHero},
    {Channel::Legion, 6, "军团科技还差一点就升级了，大家捐点银币吧。"},
    {Channel::World, 29, "中午十二点和晚上七点都有世界首领，去得早的才抢得到最后一击，别怪我没有提醒。"},
    {Channel::Country, 20, "有没有人愿意带带新人？"},
    {Channel::System, 19, "", foughtDuel},
    {Channel::World, 3, "百战塔第十层怎么打？求指点。"},
};

// On the country's channel it is the next one who is of the reader's country.
const Player* speakerOf(const Line& line, const Player& reader) {
    // The list has to be long enough for the highest speaker in the script, 29. The search does
    // not start again from the front: if no lord from there on is of the reader's country, there
    // is no speaker.
    const std::vector<Player*> lords = rivals();
    const auto found = std::find_if(lords.begin() + static_cast<int>(line.speaker), lords.end(), [&](const Player* lord) {
        return line.channel != Channel::Country || lord->number("country") == reader.number("country");
    });
    return found == lords.end() ? nullptr : *found;
}

void speakNext(Player& reader) {
    const Line& line = script[static_cast<size_t>(reader.hidden().add("chatterLines", 1) - 1) % std::size(script)];
    const Player* speaker = speakerOf(line, reader);
    // The count has already moved on, so a line that cannot be said is skipped and does not hold
    // up the next.
    if (!speaker || (line.channel == Channel::Legion && !findLegionOf(reader))) return;
    if (line.notice) postNotice(reader, line.notice(*speaker));
    else postChat(reader, line.channel, *speaker, line.text);
}

// He finds the chat in full swing.
void speak(Player& reader, Number lines) {
    if (shared("chat").flag("isQuiet") || !hasHeardTheStory(reader)) return;
    // The first time he gets seven lines whatever was due, even at a login, which asks for none.
    if (reader.hidden().number("chatterLines") == 0) lines = linesAtFirst;
    for (Number line = 0; line < std::min(lines, mostAtOnce); ++line) speakNext(reader);
}

}  // namespace

// The clock starts afresh, so that the time he was away brings no lines.
ON_LOGIN {
    player.hidden()["chatterTime"] = now();
    speak(player, 0);
}

ON_ACTION(ChatRequestAction, "pItemUid:text") {
    if (player.hidden().number("chatterTime") == 0) player.hidden()["chatterTime"] = now();
    const Number due = (now() - player.hidden().number("chatterTime")) / pause;
    // Five minutes give two lines, and the minute left over counts towards the next.
    player.hidden().add("chatterTime", due * pause);
    speak(player, due);
}

}  // namespace practice
