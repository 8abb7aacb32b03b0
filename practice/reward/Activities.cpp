// The list of the activity window.
#include "practice/kit/Kit.h"

namespace practice {
namespace {

// One entry of the window. Entries without a currency only inform, and their "redirect" is all
// that they offer.
struct Activity {
    const char *name, *text, *redirect;
    // The prize is due once a number of the profile has reached its goal. Without a currency there is none.
    const char* counter = "level";
    // A goal of 0 is met by any level.
    Number goal = 0;
    const char *currency = nullptr, *currencyWord = "";
    Number amount = 0;
    bool isDaily = false, isOpen = true;
};

// The name is also the key of the taken flag and what the client sends to claim. Renaming an entry
// makes a prize that was already taken available again.
constexpr Activity activities[] = {
    {"每日犒赏", "主公每日驾临，军中都会备下一份犒赏，请勿错过。", "noname", "level", 1, "token", "军令", 5, true},
    {"征收有礼", "当天在官府征收满三次，即可领取。", "RemainsTaxesAction", "taxesdTimes", 3, "coin", "银币", 20000, true},
    {"冲级大礼", "官府升到31级，即可领取一次。", "zhucheng", "level", 31, "gold", "元宝", 200},
    {"决战虎牢", "在虎牢关击败吕布，即可领取一次。", "InstanceBattleAction", "troopIndex", 14, "exploits", "战功", 5000},
    {"良禽择木", "魏、蜀、吴三国广纳贤才，主公可以改投他国。", "updatecountry"},
    {"招兵买马", "元宝可以消除冷却、购买军令，助主公一臂之力。", "charge"},
    {"新春庙会", "庙会已经结束，来年再会。", "noname", "level", 1, "gold", "元宝", 88, false, false},
};

// Daily flags live in an object of their own, so that the new day can drop them all at once.
// Looking a flag up creates an empty entry, which reads as not taken; that is why the player
// cannot be const here.
Json::Value& takenFlag(Player& player, const Activity& activity) {
    return player.hidden()[activity.isDaily ? "activitiesToday" : "activities"][activity.name];
}

bool isDue(const Player& player, const Activity& activity) { return player.number(activity.counter) >= activity.goal; }

// The client gets ready markup: the text, and for entries with a prize a second paragraph with the
// amount and, once taken, a note saying so.
std::string describe(Player& player, const Activity& activity) {
    const auto line = [](const char* caption, const std::string& text) {
        return std::string("<font color='#FFD24A'>") + caption + "</font><br/>" + text + "<br/>";
    };
    const std::string content = line("活动内容", activity.text);
    if (!activity.currency) return content;
    const char* state = takenFlag(player, activity).asBool() ? "<font color='#7CFC5A'>（已领取）</font>" : "";
    return content + line("活动奖励", activity.currencyWord + (" " + std::to_string(activity.amount)) + state);
}

}  // namespace

ON_ACTION(SyncActivityAction) {
    Json::Value& all = call.answer["活动列表"]["活动"] = list();
    for (const Activity& activity : activities) {
        // The size is read before the entry is appended, so the first one has order "1".
        all.append(object({{"name", activity.name},
                           {"order", std::to_string(all.size() + 1)},
                           {"open", activity.isOpen ? "open" : "close"},
                           {"describe", describe(player, activity)},
                           {"hasButton", activity.currency != nullptr},
                           {"showButton", isDue(player, activity) && !takenFlag(player, activity).asBool()},
                           {"redirect", activity.redirect}}));
    }
}

// The client's buttons are not relied on: whether the activity is open, has a prize, is due and is
// not yet taken is checked again here.
ON_ACTION(ActivityPrizeAction, "activityName:text") {
    const Activity* activity = std::ranges::find(activities, call.text("activityName"), &Activity::name);
    // The search yields the end of the table for an unknown name, so that test must come before
    // the pointer is used. Entries without a currency stop here too, as there is nothing to give.
    require(activity != std::end(activities) && activity->isOpen && activity->currency, "活动没有开启");
    require(isDue(player, *activity), "还没有达到领取条件");
    require(!takenFlag(player, *activity).asBool(), "奖励已经领取");
    takenFlag(player, *activity) = true;
    player.give(activity->currency, activity->amount);
}

// Flags of prizes that come only once stay, since they are under "activities".
ON_NEW_DAY { player.hidden().edit().removeMember("activitiesToday"); }

}  // namespace practice
