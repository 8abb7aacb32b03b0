// The hunt is played on the client. Asking whether one may hunt is free; the settlement takes the price.
#include "practice/gem/Gems.h"
#include "practice/hero/Heroes.h"
#include "practice/ranking/Contests.h"
#include "practice/rivals/Rivals.h"

namespace practice {
namespace {

Number setting(const std::string& key) { return definedNumber("userProfileDefinition." + key); }

// `freeHunts` is the player's counter and `freeHuntsInAnswer` the key under which the client is
// told of it. A null `gold` marks the normal hunt, and the code tests for it wherever the modes
// differ.
struct Mode {
    const char *freeHunts, *freeHuntsInAnswer;
    const char* gold;    // the setting, for those that cost some beside the tokens
    Number freeFromVip;  // for those, too
    bool isFreeWithCard = false;
};
// The order counts: HuntingGameCheckAction uses its type as the index, and AddRewardAction its
// multiple less one.
constexpr Mode modes[] = {{"huntingFreeTime", "普通打猎免费次数", nullptr, 0},
                          {"huntingDoubleFreeTime", "huntingDoubleFreeTime", "doubleHuntingGold", 6, true},
                          {"huntingTripleFreeTime", "huntingTripleFreeTime", "tripleHuntingGold", 11}};

constexpr Contest weekly{"huntingIntegral", "huntingGameTop", "receiveLastWeekHuntingGameReward",
                         "userProfileDefinition.huntingReward"};

// Since Monday's midnight.
Number timeOfWeek() { return now() - startOfWeek(now()); }

// Gives an empty record, which tests as false, when nobody hunts.
Record hunterOf(const Player& player) {
    for (const Record& hero : player.items("PHero")) {
        if (hero.number("status") == HeroStatus::hunting) return hero;
    }
    return {};
}

bool isArcher(const Data& hero) { return specOf(hero).text("vocation") == "弓将"; }

// The hunt is over, and he could not leave it after a refusal: who has too little gives what he has.
void payForHunt(Player& player, const Mode& mode, Number payType) {
    enum : Number { inGold = 1, inSilver = 3 };
    // Takes the price or all that is left, whichever is less, so that pay() is never asked for
    // more than the player has.
    const auto take = [&](const char* what, const char* price) {
        player.pay(what, std::min(setting(price), player.number(what)));
    };
    // A free hunt costs nothing else, not even tokens.
    if (player.number(mode.freeHunts) > 0) return player.pay(mode.freeHunts, 1);
    // Double and triple hunts cost gold and then tokens too, whatever `payType` says. In a normal
    // hunt gold or silver replaces the tokens, hence the returns.
    if (mode.gold) take("gold", mode.gold);
    else if (payType == inGold) return take("gold", "nomalHuntingGold");
    else if (payType == inSilver) return take("coin", "nomalHuntingCoin");
    take("token", "nomalHuntingToken");
}

void earnPearls(Call& call, Player& player, Number wanted) {
    constexpr int huntingWay = 2;
    const Number earned = player["pearlWay"][huntingWay].asInt64();
    // Cut to what the limit leaves: with a limit of 10 and 8 earned, a wish for 3 gives 2. When
    // nothing is left, the answer carries no message.
    const Number pearls = std::min(wanted, setting("pearlHuntLimit") - earned);
    if (pearls <= 0) return;
    player["pearlWay"][huntingWay] = earned + pearls;
    player.give("pearl", pearls);
    call.answer["message"] = "狩猎获得" + std::to_string(pearls) + "颗珍珠";
}

void letRivalsHunt() {
    // Points follow from the level alone, so a restart gives the same ones. Level 20 has 180 + 740
    // % 50 = 220. The remainder keeps the steps between levels uneven.
    for (Player* rival : rivals()) (*rival)[weekly.points] = rival->number("level") * 9 + rival->number("level") * 37 % 50;
}

}  // namespace

// ---------------------------------------------------------------- the archer

ON_ACTION(GetGongJiangAction) {
    Json::Value& archers = call.answer["AllGongJiang"] = list();
    for (const Record& hero : player.items("PHero")) {
        if (hero.flag("isEmploied") && isArcher(hero))
            archers.append(object({{"PHeroID", hero.uid()}, {"IHeroID", hero.text("itemId")}}));
    }
}

// The one who hunts comes back; another takes his place.
ON_ACTION(HuntingGameSelectHeroAction, "huntingHeroId:text") {
    const Record hero = hiredHero(player, call.text("huntingHeroId")), former = hunterOf(player);
    if (former) former["status"] = HeroStatus::idle;
    // Choosing the present hunter again just calls him back, and then nobody hunts.
    if (hero != former) {
        require(isArcher(hero), "只有弓将才能打猎");
        require(hero.number("status") == HeroStatus::idle, "该武将另有任务");
        hero["status"] = HeroStatus::hunting;
    }
    // Looked up anew, since the hunter may have changed or gone above.
    call.answer["heroId"] = hunterOf(player).text("itemId");
}

AFTER_ACTION(HeroSelectAction) {
    if (call.number("type") == 1) call.answer["武将id"] = hunterOf(player).uid();
}

// ---------------------------------------------------------------- one hunt

// The entrance and the reward's window send type 0, whatever is left.
ON_ACTION(HuntingGameCheckAction, "huntingType:int") {
    const Number type = call.number("huntingType");
    // Any type but 1 and 2 falls back to the normal hunt, which also keeps the index within the
    // table.
    const Mode& mode = modes[type == 1 || type == 2 ? type : 0];
    // A free hunt that is left makes the questions about gold and tokens needless, as payForHunt
    // will take that one first.
    if (type != 0 && player.number(mode.freeHunts) < 1) {
        require(!mode.gold || player.number("gold") >= setting(mode.gold), "元宝不足");
        require(player.number("token") >= setting("nomalHuntingToken"), "军令不足");
    }
    // The week is counted from Monday's midnight, so this turns during the last hour of Sunday.
    call.answer["message"] = timeOfWeek() < 7 * day - hour ? "可进入" : "本周积分结算中，请在零点后再来";
    call.answer["已选择打猎英雄Id"] = hunterOf(player).text("itemId");
    call.answer[mode.freeHuntsInAnswer] = player.number(mode.freeHunts);
    // Allows one settlement, which AddRewardAction uses up.
    player.hidden()["mayHunt"] = true;
}

ON_ACTION(CheckTodayCountAction, "isInScene:bool") { call.answer["count"] = player.number(modes[0].freeHunts); }

// Each hunt that is played counts once: the answer to its settlement may have been lost, and then it is settled again.
ON_ACTION(AddRewardAction, "pheroid:text liangcao:int jingyan:int junling:int addExploits:int integral:int inlayId:text",
          "multiple:int isOneKey:bool isDouble:bool payType:int") {
    // Returns without a refusal, so a settlement that is sent again succeeds but pays and gives
    // nothing a second time. One-key hunts are settled without having asked first.
    if (!call.flag("isOneKey") && !player.hidden().flag("mayHunt")) return;
    player.hidden()["mayHunt"] = false;
    const Number multiple = call.number("multiple");
    // The multiple counts from 1, the table from 0.
    if (multiple >= 1 && multiple <= std::ssize(modes)) payForHunt(player, modes[multiple - 1], call.number("payType"));
    player.give("crop", call.number("liangcao"));
    player.give("token", call.number("junling"));
    player.give("exploits", call.number("addExploits"));
    player.give(weekly.points, call.number("integral"));
    if (!call.text("pheroid").empty()) giveExperience(player, hiredHero(player, call.text("pheroid")), call.number("jingyan"));
    if (!call.text("inlayId").empty()) giveGem(player, call.text("inlayId"));
    // The multiple is also the number of pearls wished for, and a hunt without experience brings
    // none.
    if (call.number("jingyan") > 0) earnPearls(call, player, multiple);
    player["huntingBossOutTimes"] = chance(30) ? 1 : 0;
}

ON_NEW_DAY {
    for (const Mode& mode : modes) {
        // Of the modes above, the double hunt alone is free with a card, and only until that card
        // runs out.
        const bool hasCard = mode.isFreeWithCard && player.number("shortVipStopTime") > now();
        // Counters are set and not added to, so free hunts that were not used do not pile up. The
        // double hunt has one a day from VIP 6 or with a card, the triple from VIP 11.
        if (mode.gold) player[mode.freeHunts] = hasCard || vipStateOf(player) >= mode.freeFromVip ? 1 : 0;
        else player[mode.freeHunts] = setting("huntingFreeTimes");
    }
}

// ---------------------------------------------------------------- the week

ON_ACTION(HuntingGameLastWeekReceiveAction) { weekly.claim(player); }

ON_WORLD_START { letRivalsHunt(); }

// Runs each midnight but acts on Mondays, when less than a day of the week has passed. The old
// week must be settled before the rivals get new points, which overwrite those it is settled by.
ON_WORLD_NEW_DAY {
    if (timeOfWeek() >= day) return;
    weekly.settle();
    letRivalsHunt();
}

}  // namespace practice
