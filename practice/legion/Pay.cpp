// A legion's weekly pay, "shared.legion-1.pay" to a test. A tier stays in force until the leader sets it anew.
#include "practice/kit/Pieces.h"
#include "practice/legion/Rules.h"

#include <utility>

namespace practice {
namespace {

// "purse" names the resource in the player's purse, the pool and the tiers; "key" ends the names
// of the call's parameters, as in "nowCoin". The two words differ only for crop, which the ledger
// list calls by another name. "step" is the unit in which limits are counted and rivals give.
struct Resource {
    std::string purse, key, word, ledgerWord;
    Number step;
};

// The order matters: setTier reads the limits one after another in this sequence.
const Resource resources[] = {
    {"coin", "Coin", "银币", "银币", 1000},
    {"token", "Token", "军令", "军令", 1},
    {"gold", "Gold", "元宝", "元宝", 1},
    {"crop", "Crop", "粮草", "粮食", 1000},
};

// "letter" starts the parameter names, as in "dPerCoin", and "collectedFlag" is the player's own
// mark that he has drawn this tier.
struct Tier {
    std::string name, letter, word, collectedFlag;
    Number membersPerPlace;
    size_t firstLimit;  // among the definition's limits
};

// Limits 0 and 1 bound the contribution of both tiers. The four resources then take 2 to 5 for the
// low tier and 6 to 9 for the high one.
const Tier low{"low", "d", "低档", "isHasGetDTaskGold", 1, 2}, high{"high", "g", "高档", "isHasGetGTaskGold", 2, 6};
const Tier* const tiers[] = {&low, &high};

// For reading only. A key that is not there reads as null, and so as 0, false or an empty text,
// which is why pay needs no setting up.
const Json::Value& payOf(const Legion& legion) { return legion.json()["pay"]; }

void addTo(Json::Value& sum, Number amount) { sum = sum.asInt64() + amount; }

// The leader draws no pay.
Number placesOf(const Legion& legion, const Tier& tier) {
    // The members without the leader, divided by membersPerPlace and rounded up, but at least 1.
    // Ten members give (10 - 2) / 1 + 1 = 9 low places and (10 - 2) / 2 + 1 = 5 high ones.
    return std::max<Number>(1, (std::ssize(legion.members()) - 2) / tier.membersPerPlace + 1);
}

Number poolOf(const Legion& legion, const Resource& resource) { return payOf(legion)["pool"][resource.purse].asInt64(); }

Number shareOf(const Legion& legion, const Tier& tier, const Resource& resource) {
    return payOf(legion)[tier.name][resource.purse].asInt64();
}

// A required contribution alone does not make a tier set; at least one resource must be above 0.
bool isSet(const Legion& legion, const Tier& tier) {
    return std::ranges::any_of(resources, [&](const Resource& each) { return shareOf(legion, tier, each) > 0; });
}

// What the pool needs to fill all places of both tiers. With 9 low places at 1000 and 5 high ones
// at 3000 the need is 24000, so a pool of 20000 lacks 4000. Places already collected are not
// deducted.
Number lackOf(const Legion& legion, const Resource& resource) {
    Number need = 0;
    for (const Tier* tier : tiers) need += shareOf(legion, *tier, resource) * placesOf(legion, *tier);
    return std::max<Number>(0, need - poolOf(legion, resource));
}

// Credits the pool and both ledgers without charging the giver. Players come here through give,
// which makes them pay; rivals come directly.
void deposit(const Legion& legion, const Player& giver, const Resource& resource, Number amount) {
    addTo(legion["pay"]["pool"][resource.purse], amount);
    for (const char* ledger : {"givenThisWeek", "given"}) addTo(legion["pay"][ledger][giver.uid()][resource.purse], amount);
}

void give(const Legion& legion, Player& giver, const Resource& resource, Number amount) {
    // Zero is allowed, so a caller can pass all four resources when only one is given. The bound
    // depends on the tiers in force, which must be stored before this runs.
    require(amount >= 0 && amount <= lackOf(legion, resource), "补充的" + resource.word + "超过了军饷所需");
    giver.pay(resource.purse, amount);
    deposit(legion, giver, resource, amount);
}

Number limit(size_t index) { return numberAt(definition("allianceDefinition.allianceTaskLimit").asString(), '@', index); }

// ---------------------------------------------------------------- the steps

// True when they are those that he has been told last.
bool tellPlaces(Call& call, const Player& player, const Legion& legion) {
    const Json::Value places = list({placesOf(legion, low), placesOf(legion, high)});
    call.answer["低档最大人数"] = places[0];
    call.answer["高档最大人数"] = places[1];
    // Stores the new pair and compares the one it replaces. On the first call that is null, so the
    // answer is false. If he was told 9 and 5 and a member joins, the next call gives false and
    // the one after it true.
    return std::exchange(player.hidden()["payPlacesSeen"], places) == places;
}

void tellPay(Call& call, const Player& player) {
    const Legion legion = legionOf(player);
    // The result is not needed here, but the call records what the leader has seen, which setPay
    // checks.
    tellPlaces(call, player, legion);
    for (const Resource& resource : resources) call.answer["当前" + resource.word] = poolOf(legion, resource);
    for (const Tier* tier : tiers) {
        call.answer["当前" + tier->word + "贡献"] = payOf(legion)[tier->name]["contribution"].asInt64();
        for (const Resource& each : resources) call.answer["当前" + tier->word + each.word] = shareOf(legion, *tier, each);
    }
    call.answer["当前贡献值"] = membershipOf(player).number("contribution");
    call.answer["是否军团长"] = officeOf(player) == Office::Leader;
    call.answer["当前军饷备注"] = payOf(legion)["remark"].asString();
}

// Reads one tier from the call and checks each value against its limits before storing it. The
// contribution is bounded in hundreds, and a resource in its own steps: a limit of 30 allows 30000
// coin but only 30 token.
void setTier(const Call& call, const Legion& legion, const Tier& tier) {
    const auto take = [&](const std::string& name, const std::string& key, Number least, Number most) {
        const Number value = call.number(tier.letter + "Per" + key);
        require(value >= least && value <= most, tier.word + "军饷超出了可以设置的范围");
        legion["pay"][tier.name][name] = value;
    };
    take("contribution", "Contribute", 100 * limit(0), 100 * limit(1));
    size_t index = tier.firstLimit;
    for (const Resource& resource : resources) take(resource.purse, resource.key, 0, resource.step * limit(index++));
}

void setPay(Call& call, Player& player) {
    const Legion legion = legionRunBy(player, Office::Leader);
    require(!payOf(legion)["isSetThisWeek"].asBool(), "本周已经设置过军饷了");
    // Leaves before anything is changed, so isSetThisWeek stays clear and the leader can send his
    // settings again.
    if (!tellPlaces(call, player, legion)) return;  // the client sees the difference, and lets him begin again

    // Both tiers must be stored before the loop below, because give measures the lack by the new
    // shares.
    for (const Tier* tier : tiers) setTier(call, legion, *tier);
    require(isSet(legion, low) || isSet(legion, high), "请至少设置一档军饷");
    for (const Resource& resource : resources) {
        // Silver and crop come rounded down, and so may lie below what the pool holds.
        const Number added = std::max<Number>(0, call.number("now" + resource.key) - poolOf(legion, resource));
        // He pays only the difference: with 12000 in the pool and 15000 sent, that is 3000.
        give(legion, player, resource, added);
        call.answer["增加" + resource.word] = added;
    }
    legion["pay"]["isSetThisWeek"] = true;
    legion.addEvent(player.text("name") + "设置了本周的军饷");
}

// Open to every officer, in any week and as often as something is lacking, since isSetThisWeek is
// not asked.
void supply(const Call& call, Player& player) {
    const Legion legion = legionRunBy(player, Office::Overseer);
    for (const Resource& resource : resources) give(legion, player, resource, call.number("in" + resource.key));
    legion.addEvent(player.text("name") + "补充了军饷");
}

void saveRemark(const Call& call, const Player& player) {
    const Legion legion = legionRunBy(player, Office::Leader);
    legion["pay"]["remark"] = fromBase64(call.text("content"));
}

// Each tier has its own flag and its own count of places, so one member can draw both. Places go
// to whoever comes first, and the leader is refused because placesOf leaves him out.
void collect(Player& player, const Tier& tier) {
    const Legion legion = legionOf(player);
    require(officeOf(player) != Office::Leader, "军团长不能领取军饷");
    require(isSet(legion, tier), "军团长还没有设置" + tier.word + "军饷");
    require(!player.flag(tier.collectedFlag), "本周已经领取过了");
    require(membershipOf(player).number("contribution") >= payOf(legion)[tier.name]["contribution"].asInt64(), "您的贡献度不足");
    require(payOf(legion)["collected"][tier.name].asInt64() < placesOf(legion, tier), tier.word + "军饷的名额已满");
    for (const Resource& resource : resources) {
        const Number share = shareOf(legion, tier, resource);
        require(poolOf(legion, resource) >= share, "军饷不足，请提醒军团长或者军团官员补充军饷");
        addTo(legion["pay"]["pool"][resource.purse], -share);
        player.give(resource.purse, share);
    }
    addTo(legion["pay"]["collected"][tier.name], 1);
    player[tier.collectedFlag] = true;
}

// Its first three officers fill most of the pool, and leave the rest to whoever comes after them.
void letRivalsPay(const Legion& legion) {
    // The tiers are written before the deposits, because lackOf computes the need from them.
    Json::Value& pay = legion["pay"];
    pay["low"] = object({{"contribution", 100}, {"coin", 8000}, {"token", 2}, {"gold", 5}, {"crop", 3000}});
    pay["high"] = object({{"contribution", 500}, {"coin", 30000}, {"token", 5}, {"gold", 20}, {"crop", 10000}});
    pay["remark"] = "捐献科技可得贡献度。贡献够了，高低两档都能领，每周一重新发放。";
    pay["isSetThisWeek"] = true;
    for (const Player* member : legion.members()) {
        if (member->isPlayable() || officeOf(*member) > Office::Adviser) continue;
        // Half of what is still lacking, rounded down to a whole step and computed anew for each
        // officer. A lack of 25000 coin brings 12000, then 6000, then 3000, and leaves 4000.
        for (const Resource& each : resources) deposit(legion, *member, each, lackOf(legion, each) / 2 / each.step * each.step);
    }
}

}  // namespace

ON_ACTION(AllianceTaskAction, "uid:text isLeaderSetClick:bool isOfficerSetClick:bool isSetContent:bool isGetD:bool isGetG:bool",
          "nowCoin:int nowToken:int nowGold:int nowCrop:int inCoin:int inToken:int inGold:int inCrop:int content:text",
          "dPerContribute:int dPerCoin:int dPerToken:int dPerGold:int dPerCrop:int",
          "gPerContribute:int gPerCoin:int gPerToken:int gPerGold:int gPerCrop:int",
          "dNum:int gNum:int isContentClick:bool isSuppleClick:bool isDHasGet:bool isGHasGet:bool isEmailToLeader:bool",
          "isDOpen:bool isGOpen:bool linShiCoin:int linShiToken:int linShiGold:int linShiCrop:int") {
    require(call.text("uid") == player.uid(), "玩家不存在");
    // One action serves several buttons. The first flag that is set decides, and with none set the
    // present pay is told.
    if (call.flag("isLeaderSetClick")) setPay(call, player);
    else if (call.flag("isOfficerSetClick")) supply(call, player);
    else if (call.flag("isSetContent")) saveRemark(call, player);
    else if (call.flag("isGetD")) collect(player, low);
    else if (call.flag("isGetG")) collect(player, high);
    else tellPay(call, player);
}

ON_ACTION(AllianceTaskListAction, "") {
    const Legion legion = legionOf(player);
    Json::Value& rows = call.answer["军团成员"]["成员"] = list();
    for (const Player* member : legion.members()) {
        Json::Value& row = rows.append(object({{"成员名字", member->text("name")}, {"职位", nameOf(officeOf(*member))}}));
        for (const Resource& resource : resources) {
            // Someone who has given nothing has no ledger entry and reads as 0. The weekly ledger
            // is dropped each Monday, while the total stays.
            row["周补充" + resource.ledgerWord] = payOf(legion)["givenThisWeek"][member->uid()][resource.purse].asInt64();
            row["总补充" + resource.ledgerWord] = payOf(legion)["given"][member->uid()][resource.purse].asInt64();
        }
    }
}

// ---------------------------------------------------------------- the week

ON_WORLD_START {
    for (const Legion& legion : allLegions()) letRivalsPay(legion);
}

// Not with his leaving, or he could collect in one legion after the other.
ON_NEW_DAY {
    if (!isMonday()) return;
    for (const Tier* tier : tiers) player[tier->collectedFlag] = false;
}

ON_WORLD_NEW_DAY {
    if (!isMonday()) return;
    for (const Legion& legion : allLegions()) {
        // Removing the keys resets them, as missing ones read as false or 0. The pool, the tiers,
        // the remark and the total ledger carry over into the new week.
        for (const char* weekly : {"isSetThisWeek", "givenThisWeek", "collected"}) legion["pay"].removeMember(weekly);
        // Must follow the removal, since it marks the week as set and writes new weekly gifts. A
        // legion under a playable leader waits for him to set its pay.
        if (!legion.leader().isPlayable()) letRivalsPay(legion);
    }
}

}  // namespace practice
