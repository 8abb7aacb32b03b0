// The achievements of a pair. Each of the two collects their rewards for himself, once.
#include "practice/sect/Deeds.h"
#include "practice/sect/Prize.h"

namespace practice {

namespace {

// The text and the goal together form the title, which is also the key of the collected mark.
// Changing either makes a reward collectable again, and two achievements with the same title would
// share one mark.
struct Achievement {
    const char *before, *after;  // the goal
    // Called with the player who looks, who may be master or apprentice. The functions below have
    // to find the right side of the pair themselves.
    Number (*progress)(const Player& player);
    Number goal;
    std::vector<Prize> prizes;
};

struct Category {
    const char* name;
    std::vector<Achievement> achievements;
};

// The deed is a template argument so that each instance is a plain function that fits the progress
// pointer.
template <Deed deed>
Number timesOf(const Player& player) {
    return totalOf(player, deed).times;
}
// The same number for both of the pair, so the master is rewarded for the apprentice's growth.
Number apprenticeLevel(const Player& player) { return apprenticeOf(player).number("level"); }
Number commonFame(const Player& player) { return bondOf(player).number("bothFame"); }
// The bond keeps one store for each side, and the player's role picks his own.
Number ownFame(const Player& player) {
    return bondOf(player).number(player.flag("isTeacher") ? "teacherFame" : "apprenticeFame");
}

// clang-format off
const Category signing{"签到成就", {
    {"师徒累计签到", "次", timesOf<Deed::Sign>, 1, {{&Prize::coin, 5000}, {&Prize::intimacy, 5}}},
    {"师徒累计签到", "次", timesOf<Deed::Sign>, 7, {{&Prize::coin, 20000}, {&Prize::crop, 2000}, {&Prize::intimacy, 10}}},
    {"师徒累计签到", "次", timesOf<Deed::Sign>, 20, {{&Prize::gold, 20}, {&Prize::coin, 50000}, {&Prize::gem, 1}, {&Prize::intimacy, 20}}},
    {"整月满签", "次", timesOf<Deed::FullMonth>, 1, {{&Prize::gold, 50}, {&Prize::gem, 2}, {&Prize::intimacy, 30}}}}};
const Category company{"相伴成就", {
    {"师徒聊天", "次", timesOf<Deed::Chat>, 1, {{&Prize::crop, 1000}, {&Prize::intimacy, 5}}},
    {"师徒聊天", "次", timesOf<Deed::Chat>, 20, {{&Prize::exploits, 500}, {&Prize::token, 2}, {&Prize::intimacy, 10}}},
    {"活跃天数达到", "天", timesOf<Deed::ActiveDay>, 1, {{&Prize::coin, 10000}, {&Prize::intimacy, 10}}},
    {"活跃天数达到", "天", timesOf<Deed::ActiveDay>, 7, {{&Prize::gold, 30}, {&Prize::gem, 1}, {&Prize::intimacy, 30}}}}};
// Progress here is a level rather than a tally, so it is read afresh each time and needs no
// counting.
const Category growth{"成长成就", {
    {"徒弟达到", "级", apprenticeLevel, 20, {{&Prize::coin, 20000}, {&Prize::exploits, 300}}},
    {"徒弟达到", "级", apprenticeLevel, 30, {{&Prize::gold, 20}, {&Prize::exploits, 800}, {&Prize::intimacy, 10}}},
    {"徒弟达到", "级", apprenticeLevel, 40, {{&Prize::gold, 50}, {&Prize::gem, 2}, {&Prize::intimacy, 20}}}}};
// Offered to the master only, see categoriesOf.
const Category rescues{"救急成就", {
    {"成功救助徒弟", "次", timesOf<Deed::Rescue>, 1, {{&Prize::token, 2}, {&Prize::intimacy, 10}}},
    {"成功救助徒弟", "次", timesOf<Deed::Rescue>, 5, {{&Prize::gold, 20}, {&Prize::token, 5}, {&Prize::intimacy, 20}}},
    {"成功救助徒弟", "次", timesOf<Deed::Rescue>, 15, {{&Prize::gold, 60}, {&Prize::gem, 2}, {&Prize::intimacy, 40}}}}};
const Category commonStore{"师门名望", {
    {"师门存储名望", "点", commonFame, 50, {{&Prize::coin, 30000}, {&Prize::intimacy, 10}}},
    {"师门存储名望", "点", commonFame, 150, {{&Prize::gold, 30}, {&Prize::intimacy, 20}}},
    {"师门存储名望", "点", commonFame, 300, {{&Prize::gold, 80}, {&Prize::gem, 2}, {&Prize::intimacy, 40}}}}};
const Category ownStore{"个人名望", {
    {"个人存储名望", "点", ownFame, 30, {{&Prize::exploits, 500}}},
    {"个人存储名望", "点", ownFame, 100, {{&Prize::gold, 30}, {&Prize::token, 3}}},
    {"个人存储名望", "点", ownFame, 200, {{&Prize::gold, 80}, {&Prize::gem, 2}}}}};
// clang-format on

// The last two have a page of their own, and stand in no list.
constexpr size_t stores = 2;
// The position in this list is the categoryNum of a request, so it depends on the role: 3 is
// rescues for a master and commonStore for an apprentice. The two stores must stay last, because
// others cut them off by count.
std::vector<const Category*> categoriesOf(const Player& player) {
    if (player.flag("isTeacher")) return {&signing, &company, &growth, &rescues, &commonStore, &ownStore};
    return {&signing, &company, &growth, &commonStore, &ownStore};
}

// The second entry of signing becomes "师徒累计签到7次".
std::string titleOf(const Achievement& each) { return each.before + std::to_string(each.goal) + each.after; }

// The marks lie in the bond under the player's uid, so one partner's collecting leaves the other's
// reward in place.
bool isCollected(const Player& player, const Achievement& each) {
    return bondOf(player).json()["collected"][player.uid()][titleOf(each)].asBool();
}

// Due means reached and not yet collected; the page, the tips and collect all rely on this one
// test.
bool isDue(const Player& player, const Achievement& each) {
    return each.progress(player) >= each.goal && !isCollected(player, each);
}

bool hasDue(const Player& player, const Category& category) {
    return std::ranges::any_of(category.achievements, [&](const Achievement& each) { return isDue(player, each); });
}

// Takes the position within the category, from 0. Each check has its own message, which is why the
// collected mark is tested separately although isDue covers it too.
std::string collect(Player& player, const Category& category, Number number) {
    require(number >= 0 && number < std::ssize(category.achievements), "没有这项成就");
    const Achievement& achievement = category.achievements[static_cast<size_t>(number)];
    require(!isCollected(player, achievement), "奖励已经领取");
    require(isDue(player, achievement), "还没有达成这项成就");
    // The mark is what stops a second collection, and it is set before the prizes are handed out.
    bondOf(player)["collected"][player.uid()][titleOf(achievement)] = true;
    std::string message = "领取成功";
    for (const Prize& prize : achievement.prizes) message += " " + prize.giveTo(player);
    return message;
}

// ---------------------------------------------------------------- what the page shows

Json::Value describe(const Player& player, const Achievement& each, Number category, Number number) {
    // Capped at the goal: 25 sign-ins towards 20 read "20/20".
    const std::string progress = std::to_string(std::min(each.progress(player), each.goal)) + "/" + std::to_string(each.goal);
    Json::Value row = object({{"成就内容", titleOf(each) + " (" + progress + ")"},
                              {"是否领取", isCollected(player, each)},
                              {"玩家是否可以领取", isDue(player, each)},
                              {"第几条成就", number},
                              {"成就总类", category},
                              {"inlay", Prize::gemSpec().text("icon")}});
    // The keys count from 1, so the first prize goes into image1 and label1.
    for (size_t slot = 0; slot < each.prizes.size(); ++slot) {
        row["image" + std::to_string(slot + 1)] = each.prizes[slot].kind->smallPicture;
        row["label" + std::to_string(slot + 1)] = each.prizes[slot].amount;
    }
    return row;
}

// Full months and active days have no row here, so the intimacy of a full month is missing from
// these rows. The sum of intimacy comes from the player instead and does not depend on them.
void summarize(Json::Value& answer, const Player& player) {
    for (const auto& [deed, before, after] : {std::tuple{Deed::Sign, "签到", "次"},
                                              {Deed::Chat, "聊天", "次"},
                                              {Deed::Rescue, "救急成功", "次"},
                                              {Deed::HourOnline, "同时在线", "小时"}}) {
        const Tally total = totalOf(player, deed);
        answer["成就结果列表"]["成就结果"].append(object(
            {{"成就", before + std::to_string(total.times) + after}, {"亲密度", "亲密度+" + std::to_string(total.intimacy)}}));
    }
    // Counts the marks of this player alone, across all categories, the two stores included.
    answer["合计成就"] = "已领成就" + std::to_string(bondOf(player).json()["collected"][player.uid()].size()) + "项";
    answer["合计亲密度"] = "亲密度" + std::to_string(player.number("intimacy"));
    // A master sees his apprentice's level here, not his own.
    answer["玩家等级"] = "徒弟等级:" + std::to_string(apprenticeLevel(player)) + "级";
    answer["玩家是否可以出师了"] = canGraduate(player);
    answer["我的名望"] = player.number("chuShiPro");
    answer["师门存储名望"] = commonFame(player);
    answer["个人存储名望"] = ownFame(player);
}

}  // namespace

ON_ACTION(ShiTuAchievementAction, sectKeys, "isGet:bool num:int categoryNum:int") {
    const std::vector<const Category*> categories = categoriesOf(player);
    const Number asked = call.number("categoryNum");
    require(asked >= 0 && asked < std::ssize(categories), "没有这类成就");
    const Category& category = *categories[static_cast<size_t>(asked)];
    // Collecting comes before the lists are built, so the same answer already shows the reward as
    // taken and the tips without it.
    if (call.flag("isGet")) call.answer["领取成功信息"] = collect(player, category, call.number("num"));

    // Adding to i avoids subtracting from an unsigned size. The stores get no entry here, but
    // their rows can still be asked for by number.
    for (size_t i = 0; i + stores < categories.size(); ++i)
        call.answer["成就总类"]["师徒总类"].append(
            object({{"name", categories[i]->name}, {"tip", hasDue(player, *categories[i])}}));
    Json::Value& rows = call.answer["成就列表"]["师徒成就"];
    // The size is read before the row is appended, so the rows are numbered from 0, just as
    // collect expects them.
    for (const Achievement& each : category.achievements) rows.append(describe(player, each, asked, rows.size()));
    summarize(call.answer, player);
}

// Almost any action can move a level or a tally, so the tip is worked out anew each time. Unpaired
// players are left out because progress is read from the bond, and rewards waiting in the two
// stores do not raise the tip.
AFTER_EVERY_ACTION {
    if (!isPaired(player)) return;
    const std::vector<const Category*> categories = categoriesOf(player);
    player["isTip"] =
        std::any_of(categories.begin(), categories.end() - stores, [&](const Category* each) { return hasDue(player, *each); });
}

}  // namespace practice
