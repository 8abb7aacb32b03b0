// A commission that is under way stands in the player's hidden "commissions" under its position: {"end": …, "fails": …}.
#include "practice/battle/Fight.h"
#include "practice/mail/Mail.h"
#include "practice/talent/Talents.h"

namespace practice {
namespace {

// The position in this table is the client's "selectNum", the place in his hidden "commissions"
// and the offset of both pictures. A new commission therefore belongs at the end: moving one would
// hand voyages under way to another commission.
constexpr struct Commission {
    const char* name;
    Number level, hours, risk, rewards;
    Number kind, quality;  // of the talents that it brings: this quality or the next
    const char* story;
} commissions[] = {
    {"渔村巡防", 20, 1, 10, 1, 1, 0, "沿江渔村屡遭滋扰，派一队水军前去巡防。渔民感念恩德，会献上从江底捞起的天才天赋。"},
    {"押运漕粮", 20, 2, 15, 2, 2, 0, "一批漕粮急需运往下游，沿途水道曲折。平安送达，粮商将以地才天赋相酬。"},
    {"清剿水贼", 25, 3, 25, 2, 3, 0, "锦帆贼盘踞江心，劫掠商旅。攻破贼船，便可夺回他们私藏的人才天赋。"},
    {"夜袭烽台", 30, 4, 30, 3, 1, 1, "敌军在礁石上筑起烽火台，监视我军水道。趁夜拔除，可缴获上好的天才天赋。"},
    {"寻访仙岛", 40, 6, 35, 1, 4, 0, "相传东海有仙岛，云雾终年不散。若能寻得，方士愿以两仪天赋相赠。"},
    {"怒海斩蛟", 50, 8, 45, 2, 4, 1, "恶蛟兴风作浪，过往船只无一幸免。斩此恶蛟，可得它守护的两仪天赋。"}};
// The pictures follow one another in the order of the table, so the sixth commission has 2106 and
// 2116.
constexpr int firstSmallPicture = 2101, firstLargePicture = 2111;

// The numbers themselves go to the client, as "任务状态" and "type", so the order must stay.
enum State { Waiting, Running, Done, Failed };

Data voyageOf(const Player& player, int position) { return Data(player.hidden().json()["commissions"][position]); }

// Without an "end" he has not sent anybody, or has fetched the outcome and the entry was emptied.
// An end equal to now() already counts as over. "fails" is looked at only after the end, so the
// outcome does not show while the voyage lasts.
State stateOf(const Data& voyage) {
    return !voyage.has("end") ? Waiting : voyage.number("end") > now() ? Running : voyage.flag("fails") ? Failed : Done;
}

bool hasCard(const Player& player) { return player.number("shortVipType") > 0; }

// Held at 0, since a card that runs out after its two extra tries were used would make the
// difference negative, and start() tests for exactly 0.
Number triesLeft(const Player& player) {
    const Number ofCard = hasCard(player) ? 2 : 0;
    return std::max<Number>(0, definedNumber("talentDefinition.talentTaskTimes") + ofCard - player.number("talentTaskNum"));
}

Number edictsNeeded() { return definedNumber("talentDefinition.needTalentTaskEdict"); }

std::vector<Data> prizesOf(const Commission& commission) {
    std::vector<Data> prizes = specsOfGroup("ITalent");
    std::erase_if(prizes, [&](const Data& each) {
        // Quality 0 admits talents of quality 0 and 1, quality 1 those of 1 and 2; the kind must
        // match exactly.
        const Number above = talentQuality(each) - commission.quality;
        return each.number("type") != commission.kind || above < 0 || above > 1;
    });
    return prizes;
}

Json::Value rowOfPrize(const Data& talent) {
    return object({{"icon", talent.number("icon")}, {"type", talent.number("type")}, {"color", talent.text("color")}});
}

// False when he lacks something. That is no refusal: the client leads him to where he gets it.
bool start(Call& call, Player& player, int position) {
    // All checks come before the first change, so whoever lacks something loses neither edicts nor
    // a try.
    const Commission& commission = commissions[position];
    // The number under "报错" tells the client which thing is lacking: 1 the level, 2 the tries, 3
    // the edicts.
    const auto lacks = [&](int what, const char* message) {
        call.answer = object({{"报错", what}, {"message", message}});
        return false;
    };
    if (player.number("level") < commission.level) return lacks(1, "等级不足，无法执行该任务");
    if (triesLeft(player) == 0) {
        // With a card there is nothing more to be had today, so this is a real refusal. Without
        // one he gets code 2 and hears of the card.
        require(!hasCard(player), "今日的委托次数已用完");
        return lacks(2, "今日的委托次数已用完，周卡、月卡玩家每日可多执行2次");
    }
    if (player.number("talentEdict") < edictsNeeded()) return lacks(3, "诏书不足，可用军令兑换");
    player.pay("talentEdict", edictsNeeded());
    player.add("talentTaskNum", 1);
    // The outcome is fixed here and kept with the end, so asking again later cannot change it.
    player.hidden()["commissions"][position] =
        object({{"end", now() + commission.hours * hour}, {"fails", chance(commission.risk)}});
    return true;
}

// Each reward is drawn anew from the full list, so the same talent may come twice. The row shown
// is that of the talent which giveTalent returned.
void collect(Call& call, Player& player, const Commission& commission) {
    for (Number i = 0; i < commission.rewards; ++i)
        call.answer["任务奖励天赋"]["任务奖励"].append(rowOfPrize(giveTalent(player, pick(prizesOf(commission)).text("id"))));
    // Asked after the loop, so that the new talents are counted too.
    call.answer["天赋超过警告上限"] = talentWarning(player);
}

// The outcome was thrown at the start. The fight only shows it, and costs none of his soldiers.
void reportDefeat(Player& player, const Commission& commission) {
    // Both sides have three plain troops of the commission's level at positions 1 to 3. The
    // pirates' strength of 2 against his 1 tips the fight towards the defeat that the report tells
    // of.
    const auto fleet = [&](const std::string& name, const std::string& icon, const char* troops, double strength) {
        Side side{.name = name, .icon = icon, .level = commission.level, .troops = {}};
        for (int position : {1, 2, 3}) side.troops.push_back(plainTroop(position, troops, "Army-1", "", side.level, strength));
        return side;
    };
    const Fight fight = computeFight(fleet(player.text("name"), std::to_string(player.number("icon")), "水军", 1),
                                     fleet("水贼", spec("Troop-1").text("head"), "水贼", 2), now());
    const std::string text = std::string("您的部队在“") + commission.name + "”中战败，没有获得奖励。";
    postBattleReport(player, "天赋委托失败", text)["reportId"] = keepFight(fight);
}

// The list covers every commission, the rest of the answer only the selected one. The states are
// read here, so after a start or a collection the answer already shows the new one.
void show(Json::Value& answer, const Player& player, int selected) {
    for (int i = 0; const Commission& each : commissions) {
        answer["天赋任务"]["天赋任务属性"].append(object({{"任务名称", each.name},
                                                          {"等级限制", each.level},
                                                          {"任务状态", stateOf(voyageOf(player, i))},
                                                          {"小图", firstSmallPicture + i}}));
        ++i;
    }
    const Commission& commission = commissions[selected];
    const Data voyage = voyageOf(player, selected);
    for (const Data& prize : prizesOf(commission)) answer["可获取天赋列表"]["可获取天赋"].append(rowOfPrize(prize));
    answer["大图"] = firstLargePicture + selected;
    answer["任务描述"] = commission.story;
    answer["任务奖励个数"] = commission.rewards;
    answer["所需时间"] = commission.hours;
    answer["等级限制"] = commission.level;
    answer["每次消耗诏书数"] = edictsNeeded();
    answer["诏书数"] = player.number("talentEdict");
    answer["天赋委托次数"] = triesLeft(player);
    answer["type"] = stateOf(voyage);
    // Rounded up: while a voyage runs at least 1 is shown, and 0 means that it is over.
    answer["剩余时间"] = std::max<Number>(0, (voyage.number("end") - now() + second - 1) / second);
}

}  // namespace

// With "start" the same button sends a voyage off or fetches the outcome of one that has ended;
// without it, the answer only shows the selected commission.
ON_ACTION(TalentTaskAction, "start:bool selectNum:int") {
    // Checked on the full number, before it is narrowed to int and used as an index.
    require(call.number("selectNum") >= 0 && call.number("selectNum") < std::ssize(commissions), "没有这个任务");
    const int position = static_cast<int>(call.number("selectNum"));
    if (call.flag("start")) {
        // Taken once, before anything changes: after start() the state would no longer be Waiting,
        // and the lines below would act on the wrong one.
        const State state = stateOf(voyageOf(player, position));
        require(state != Running, "任务正在执行中");
        // When he lacks something, the answer holds only the code and the message, without the
        // window's contents.
        if (state == Waiting && !start(call, player, position)) return;
        if (state == Done) collect(call, player, commissions[position]);
        if (state == Failed) reportDefeat(player, commissions[position]);
        // Emptying the entry makes it Waiting again, so an outcome is fetched only once. A voyage
        // that was just started must keep its entry, hence the condition.
        if (state != Waiting) player.hidden()["commissions"][position] = object();
    }
    show(call.answer, player, position);
}

// Only the count of tries begins anew. Voyages under way go on past midnight.
ON_NEW_DAY {
    if (player.number("talentTaskNum") > 0) player["talentTaskNum"] = 0;
}

}  // namespace practice
