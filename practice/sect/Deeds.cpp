/*
 * Counts what a pair does together and turns it into intimacy. Chatting and time online both end
 * in countDeed, which adds to today's and the total tally in the shared bond and then credits the
 * gain. Both clock hooks work only for the master, so that the bond is counted and reset once
 * rather than once per partner. Whoever asks whether something is the first of its kind must do so
 * before counting it.
 */
#include "practice/sect/Deeds.h"

#include "practice/chat/Chat.h"
#include "practice/hero/FirstStrike.h"

namespace practice {

namespace {

// By the deed. Gain and limit are keys of the definition.
constexpr struct {
    // Looked up by the numeric value of Deed, so the rows must keep the order of that enum. The
    // name is also the key under which the tally is stored. Without a gain the deed is only
    // counted; without a limit the gain is not capped.
    const char *name, *gain, *dailyLimit;
} deeds[] = {{"chat", "chatIntimacy", "chatIntimacyLimit"},       {"sign", "daySignIntimacy", nullptr},
             {"rescue", "helpIntimacy", "helpIntimacyLimit"},     {"fullMonth", "fullSignIntimacy", nullptr},
             {"hourOnline", "bothIntimacy", "bothIntimacyLimit"}, {"activeDay", nullptr, nullptr}};

// The tally belongs to the bond, so both partners get the same numbers. A deed that has not
// happened yet reads as zero.
Tally tallyOf(const Data& player, const char* period, Deed deed) {
    const Data tally(bondOf(player).json()[period][deeds[static_cast<int>(deed)].name]);
    return {tally.number("times"), tally.number("intimacy")};
}

Tally todayOf(const Data& player, Deed deed) { return tallyOf(player, "today", deed); }

}  // namespace

Tally totalOf(const Data& player, Deed deed) { return tallyOf(player, "total", deed); }

Number countDeed(const Data& player, Deed deed) {
    const auto& rule = deeds[static_cast<int>(deed)];
    Number gain = rule.gain ? sectNumber(rule.gain) : 0;
    // Only the rest of the daily limit is paid: with a gain of 5, a limit of 20 and 18 earned
    // today it is 2, and after that 0. The inner difference can turn negative if the limit is
    // lowered during the day.
    if (rule.dailyLimit) gain = std::max<Number>(0, std::min(gain, sectNumber(rule.dailyLimit) - todayOf(player, deed).intimacy));
    // The times go up even when the limit leaves no gain, which countTimeTogether needs for its
    // loop to end.
    for (const char* period : {"today", "total"}) {
        const Tally before = tallyOf(player, period, deed);
        bondOf(player)[period][rule.name] = object({{"times", before.times + 1}, {"intimacy", before.intimacy + gain}});
    }
    addIntimacy(player, gain);
    return gain;
}

ON_ACTION(ShiTuIntimacyAction, sectKeys) {
    Number sum = 0;
    for (const Deed deed : {Deed::Chat, Deed::Sign, Deed::Rescue, Deed::FullMonth, Deed::HourOnline}) {
        // Times go under "num" and the row, intimacy under the row plus ten: chat fills num1 and
        // num11. An active day brings no intimacy and has no row.
        const int row = static_cast<int>(deed) + 1;
        const Tally today = todayOf(player, deed);
        call.answer["num" + std::to_string(row)] = today.times;
        call.answer["num" + std::to_string(row + 10)] = today.intimacy;
        sum += today.intimacy;
    }
    call.answer["num20"] = sum;
}

// ---------------------------------------------------------------- the chat

void writeToPartner(Call& call, Player& speaker, const std::string& text) {
    // Both answers must be taken before countDeed, after which neither count is 0.
    call.answer["是否第一次聊天"] = totalOf(speaker, Deed::Chat).times == 0;
    call.answer["是不是今天第一次聊天"] = todayOf(speaker, Deed::Chat).times == 0;
    countDeed(speaker, Deed::Chat);
    for (Player* reader : {&speaker, &partnerOf(speaker)}) {
        // A partner who lives in the server gets no copy, though the message still counts for the
        // pair.
        if (reader->isPlayable()) postChat(*reader, Channel::ShiTu, speaker, text)["shiTuId"] = speaker.text("shiTuId");
    }
}

// The partner is the speaker here, so the player receives words from the other side.
ON_ACTION(PracticeSectSay, "text:text") { writeToPartner(call, partnerOf(player), call.text("text")); }

// ---------------------------------------------------------------- time together

static void showOnline(Player& player, bool isOnline) {
    // The flag says that the other one is there, so both records change together.
    for (Player* each : {&player, &partnerOf(player)}) (*each)["isOtherAlive"] = isOnline;
}

ON_ACTION(PracticeSectOnline, "isOnline:bool") { showOnline(player, call.flag("isOnline")); }

static void countTimeTogether(const Player& player, Number time) {
    if (!player.flag("isOtherAlive")) return;
    // The bond adds up the time of the day, and only whole hours are counted. After 50 and then 80
    // minutes the sum is 130, so the loop runs until two hours are counted and ten minutes carry
    // over.
    const Number hours = bondOf(player).add("onlineToday", time) / hour;
    while (todayOf(player, Deed::HourOnline).times < hours) countDeed(player, Deed::HourOnline);
    // The test for 0 keeps it to one active day per date, however often the time is updated.
    if (hours >= sectNumber("bothAliveTime") && todayOf(player, Deed::ActiveDay).times == 0) countDeed(player, Deed::ActiveDay);
}

// The one of a pair who lives in the server while the other is played, or null.
static Player* rivalInPairOf(Player& player) {
    Player& partner = partnerOf(player);
    // Two played partners or two rivals have no such side.
    if (player.isPlayable() == partner.isPlayable()) return nullptr;
    return player.isPlayable() ? &partner : &player;
}

// The master keeps the pair's clock. A rival comes every evening, and as an apprentice he graduates when he goes.
ON_TIME {
    if (!isPaired(player) || !player.flag("isTeacher")) return;
    Player* rival = rivalInPairOf(player);
    Number counted = since;
    for (const auto& [time, isOnline] : {std::pair{20 * hour, true}, {22 * hour, false}}) {
        const Number moment = startOfDay(since) + time;
        // Only a switch within the span since the last call counts; the start is excluded and the
        // end included, so that neighbouring spans do not handle the same moment twice.
        if (!rival || moment <= since || moment > now()) continue;
        // The time up to the switch is counted under the old flag before it changes. From 19:50 to
        // 20:30, ten minutes go by the earlier state and the remaining thirty count as together.
        countTimeTogether(player, moment - counted);
        counted = moment;
        showOnline(player, isOnline);
        if (!isOnline && rival->flag("isApprentice") && canGraduate(*rival))
            act(*rival, "ShiTuLearnEnoughAction", object({{"isLearnEnough", true}}));
    }
    countTimeTogether(player, now() - counted);
}

// Clears today's tallies, which frees the daily limits, and the time online with them; the totals
// stay. The rival then grows by two levels a day up to the highest building level.
ON_NEW_DAY {
    if (!isPaired(player) || !player.flag("isTeacher")) return;
    bondOf(player)["today"] = object();
    bondOf(player)["onlineToday"] = 0;
    if (Player* rival = rivalInPairOf(player)) {
        (*rival)["level"] = std::min(rival->number("level") + 2, definedNumber("buildingDefinition.buildingMaxlevel"));
        // Follows the change of level, so that the result belongs to the new one.
        computeFirstStrike(*rival);
    }
}

}  // namespace practice
