// Master and apprentice each sign in once a day. A player keeps his month when he changes partners.
#include "practice/sect/Deeds.h"
#include "practice/sect/Prize.h"

#include <chrono>

namespace practice {

namespace {

// These are the values of type in a request: -1 to look, then 0, 1 and 2. Reordering them changes
// what clients ask for.
enum Request { Load = -1, Sign, Collect, MakeUp };

// A view of one player's current month. It holds no marks itself: they are read from and written
// to the owner's hidden data, so the owner must outlive it.
class Month {
public:
    explicit Month(Player& owner) : _owner(owner) {
        using namespace std::chrono;
        // The zone is added before dividing, so that the date changes at local midnight. The day
        // length has to be qualified, since std::chrono has a day of its own.
        const year_month_day date{sys_days{days{(now() + timeZone) / practice::day}}};
        today = static_cast<unsigned>(date.day());
        length = static_cast<unsigned>((date.year() / date.month() / last).day());
        // Part of the storage key and not padded: March 2025 is "2025-3". Each month starts empty
        // because its name is new.
        _name = std::to_string(static_cast<int>(date.year())) + "-" + std::to_string(static_cast<unsigned>(date.month()));
    }
    Number today, length;

    // One who lives in the server forgets every fourth day.
    bool isSigned(Number date) const { return has("signed", date) || (!_owner.isPlayable() && date <= today && date % 4 != 1); }
    bool isCollected(Number date) const { return has("collected", date); }
    // 0 when there is none.
    Number firstMissed() const {
        // Today is not missed yet, so it is left out. On the 5th, with 1, 2 and 4 signed, the
        // answer is 3; on the 1st the loop does not run.
        for (Number date = 1; date < today; ++date)
            if (!isSigned(date)) return date;
        return 0;
    }

    // Gives the intimacy that it brings.
    Number sign(Number date) {
        mark("signed", date);
        // Evaluated after the mark, which may be the one that completes the month. Only on the
        // last day can it hold, through that day's own signing or the last repair, and afterwards
        // no unsigned day is left to trigger it twice.
        const bool isFull = today == length && isSigned(today) && firstMissed() == 0;
        // A repaired day counts as a sign-in like any other.
        return countDeed(_owner, Deed::Sign) + (isFull ? countDeed(_owner, Deed::FullMonth) : 0);
    }
    void collect(Number date) { mark("collected", date); }

private:
    bool has(const char* what, Number date) const {
        return _owner.hidden().json()["sectMonths"][_name][what][std::to_string(date)].asBool();
    }
    void mark(const char* what, Number date) { _owner.hidden()["sectMonths"][_name][what][std::to_string(date)] = true; }

    Player& _owner;
    std::string _name;
};

// They grow from week to week.
Prize prizeOf(Number date) {
    // The 10th is the third entry, 200 exploits, in the second week, hence 400. The 31st is the
    // same entry in the fifth week, hence 1000. Dates start at 1; 0 would index before the table.
    static constexpr Prize week[] = {{&Prize::coin, 5000}, {&Prize::crop, 800}, {&Prize::exploits, 200}, {&Prize::token, 1},
                                     {&Prize::coin, 8000}, {&Prize::gem, 1},    {&Prize::gold, 10}};
    const Prize& first = week[(date - 1) % 7];
    return {first.kind, first.amount * ((date - 1) / 7 + 1)};
}

// The answer reports signed and collected separately, so a day already collected still appears as
// one that allows collecting.
void describeMonth(Call& call, const Month& month) {
    Json::Value& dates = call.answer["师徒签到列表"]["师徒签到"] = list();
    for (Number date = 1; date <= month.length; ++date) {
        const Prize prize = prizeOf(date);
        dates.append(object({{"今天几号", date},
                             {"今天的奖励物品", prize.kind->dayPicture},
                             {"inlay", Prize::gemSpec().text("icon")},
                             {"今天的奖励数量", prize.amount},
                             {"今天是否可以领取", month.isSigned(date)},
                             {"今天是否已经领取", month.isCollected(date)},
                             {"是否今天显示亮框", date == month.today}}));
    }
    call.answer["今天是否签到了"] = month.isSigned(month.today);
    call.answer["是否有漏签"] = month.firstMissed() != 0;
}

}  // namespace

ON_ACTION(ShiTuSignViewAction, sectKeys, "dayReward:int who:int type:int") {
    Player& partner = partnerOf(player);
    // Any other value shows the partner's month, where signing and collecting are refused.
    const bool isOwn = call.number("who") == 0;
    Month month(isOwn ? player : partner);
    switch (const Number date = call.number("dayReward"); call.number("type")) {
        case Load:
            describeMonth(call, month);
            call.answer["是否是操作自己的签到"] = isOwn;
            call.answer["我是否是师父"] = player.flag("isTeacher");
            break;
        case Sign:
            require(isOwn && !month.isSigned(month.today), "今天已经签到了");
            call.answer["rewardString"] = "签到成功，亲密度+" + std::to_string(month.sign(month.today));
            break;
        case Collect:
            // Dates still to come are not signed and fail here; the lower bound also protects the
            // index in prizeOf.
            require(isOwn && date >= 1 && month.isSigned(date), "这一天还没有签到");
            require(!month.isCollected(date), "奖励已经领取");
            month.collect(date);
            call.answer["rewardString"] = prizeOf(date).giveTo(player);
            break;
        case MakeUp:
            require(month.firstMissed() != 0, "本月没有漏签");
            // The player who asks pays, also when the open month is his partner's.
            player.pay("gold", sectNumber("repairCardGold"));
            // Has to be read before signing, which moves firstMissed on to the next gap.
            call.answer["要领取的奖励是第几天"] = month.firstMissed();
            month.sign(month.firstMissed());
            break;
        default: refuse("没有这种签到");
    }
}

}  // namespace practice
