/*
 * Keeps the silver mines that all players fight over, as shared records, and handles attacks on
 * them, seizures and double yield. No timer ends a holding: publicMine settles a mine whenever it
 * is fetched, paying off a holder whose time is up. Every change of hands goes through occupy,
 * which releases the old holder, notes his loss and calls hold. Guards lose a mine at the first
 * defeat, while a player loses it only to somebody whose own progress against him is full.
 */
#include "practice/mine/PublicMines.h"

#include "practice/battle/Fight.h"
#include "practice/mail/Mail.h"
#include "practice/rivals/Rivals.h"
#include "practice/sect/Rescues.h"
#include "practice/sect/Sect.h"

#include <algorithm>

namespace practice {
namespace {

constexpr int zones = 3, minesPerZone = 9;
// Two wins fill the 100 that MineSeizeAction asks for.
constexpr Number progressPerWin = 50;

Number setting(const std::string& key) { return definedNumber("mineDefinition." + key); }
std::string uidOf(int zone, int number) { return "mine-" + std::to_string(zone) + "-" + std::to_string(number); }
Data specOfMine(const Data& mine) { return spec("Mine-" + std::to_string(mine.number("level"))); }
// Empty while its guards hold it.
std::string ownerOf(const Data& mine) { return mine.text("ownerUid"); }
bool isHeld(const Data& mine) { return !ownerOf(mine).empty(); }
// Everybody wears the holder down by himself.
Number progressOf(const Data& mine, const Player& player) { return mine.json()["progress"][player.uid()].asInt64(); }

// The newest line first.
void note(const Record& mine, const std::string& line) {
    // The new line counts too, so at most three older ones stay and the oldest drop off the end.
    constexpr unsigned kept = 4;
    Json::Value lines = list({line});
    for (const Json::Value& older : mine.json()["log"]) {
        if (lines.size() < kept) lines.append(older);
    }
    mine["log"] = lines;
}

// The holder is paid for the part of the holding that has passed.
void release(const Record& mine) {
    Player& holder = playerOf(ownerOf(mine));
    const Number whole = specOfMine(mine).number("holdTimes") * minute;
    // Held within the full time, so a holding that ended long ago pays once in full and no more.
    const Number left = std::clamp<Number>(mine.number("endTime") - now(), 0, whole);
    // Multiplied before dividing, to keep the fraction: 1,000 silver doubled with a quarter of the
    // time left gives 2,000 * 3 / 4 = 1,500. The flag is read only now, so doubling covers the
    // whole holding whenever it was switched on.
    const Number silver = specOfMine(mine).number("coin") * (mine.flag("isDouble") ? 2 : 1) * (whole - left) / whole;
    holder.give("coin", silver);
    if (holder.isPlayable()) postSystemMail(holder, "银矿收益", "您对银矿的占领已结束，获得" + std::to_string(silver) + "银币。");
    // The earlier loser can call for help only against this holder, so his entry ends with the
    // holding.
    if (!mine.text("loserUid").empty()) forgetLostMine(playerOf(mine.text("loserUid")), mine.uid());
    mine["ownerUid"] = mine["loserUid"] = "";
    mine["isDouble"] = false;
    // Progress counts against one holder; the next one starts with everybody at zero.
    mine["progress"] = object();
}

// Expects the mine to be free already: it does not pay a former holder or clear doubling and
// progress.
void hold(const Record& mine, const Player& holder) {
    mine["ownerUid"] = holder.uid();
    mine["endTime"] = now() + specOfMine(mine).number("holdTimes") * minute;
    note(mine, holder.text("name") + "占领了此矿");
}

// Holdings end when somebody looks. An hour later the rival whose mine it was at first is back.
void settle(const Record& mine) {
    if (isHeld(mine) && mine.number("endTime") <= now()) {
        // Must come before release, which clears the owner's uid.
        note(mine, playerOf(ownerOf(mine)).text("name") + "开采期满，满载而归");
        release(mine);
    }
    // If nobody has looked for over an hour after the end, both steps happen in one call, and the
    // rival's new holding runs from now.
    if (!isHeld(mine) && mine.has("regularUid") && mine.number("endTime") + hour <= now())
        hold(mine, playerOf(mine.text("regularUid")));
}

Record publicMine(const std::string& uid) {
    // The uid comes from requests, and other features keep shared records too; the prefix keeps
    // this lookup to mines. A number that does not exist has no "level" and is refused next.
    const Record mine = uid.starts_with("mine-") ? shared(uid) : Record();
    require(mine.has("level"), "没有这座银矿");
    settle(mine);
    return mine;
}

// An apprentice from whom it is taken may call his master for as long as the taker has it.
void occupy(const Record& mine, const Player& taker) {
    if (isHeld(mine)) {
        const Player& loser = playerOf(ownerOf(mine));
        release(mine);
        // After release, which would clear it again. A mine taken from the guards has no loser.
        mine["loserUid"] = loser.uid();
        noteLostMine(loser, mine.uid(), mine.number("number"), taker);
    }
    hold(mine, taker);
}

// The progress is the viewer's own, so the same mine gives different rows to different players.
// The fields about the owner are left out while guards hold it.
Json::Value rowOf(const Record& mine, const Player& viewer) {
    Json::Value row = object({{"矿UID", mine.uid()},
                              {"区号", mine["zone"]},
                              {"序号", mine["number"]},
                              {"矿级别", mine["level"]},
                              {"是否占领", setting(isHeld(mine) ? "mineStatusPlayer" : "mineStatusNPC")},
                              {"是否双倍", setting(mine.flag("isDouble") ? "mineModelDouble" : "mineModelNormal")},
                              {"抢夺进度", progressOf(mine, viewer)},
                              {"时间", isHeld(mine) ? mine.number("endTime") : 0},
                              {"记录", mine["log"]}});
    if (!isHeld(mine)) return row;
    const Player& owner = playerOf(ownerOf(mine));
    row["拥有者"] = owner.text("name");
    row["拥有者uid"] = owner.uid();
    row["拥有者等级"] = owner.number("level");
    row["拥有者国家"] = owner.number("country");
    if (!owner.text("allianceName").empty()) row["拥有者军团"] = owner.text("allianceName");
    return row;
}

std::vector<Record> allMines() {
    std::vector<Record> mines;
    // Fetching through publicMine settles each mine, so drawing the map also ends what has run
    // out. Index 13 is zone 1, number 4.
    for (int i = 0; i < zones * minesPerZone; ++i) mines.push_back(publicMine(uidOf(i / minesPerZone, i % minesPerZone)));
    return mines;
}

Json::Value mineMapFor(const Player& player) {
    Json::Value rows = list();
    for (const Record& mine : allMines()) rows.append(rowOf(mine, player));
    return rows;
}

void requireRoom(const Player& player) {
    const auto held = std::ranges::count(allMines(), player.uid(), ownerOf);
    // Strictly less, as one more mine is about to be added.
    require(held < setting("numberOfEachMine"), "占领的银矿已达上限");
}

Side guardsOf(const Data& mine) {
    // Borrows a whole side for its other fields and replaces name, level and troops.
    Side guards = sideOfTroop(spec("Troop-1"));
    guards.name = "银矿守卫";
    guards.level = specOfMine(mine).number("levelMin");
    // Copied before the list is cleared, which destroys the troop it is read from.
    const std::string army = guards.troops.front().armyId;
    guards.troops.clear();
    for (const int position : {2, 1, 3}) guards.troops.push_back(plainTroop(position, "矿卫", army, "", guards.level));
    return guards;
}

void answerMap(Call& call, const Player& player) { call.answer["矿json"] = object({{"矿map", mineMapFor(player)}}); }

}  // namespace

std::string loseSomeMine(Player& owner, const Player& taker) {
    const std::vector<Record> mines = allMines();
    auto mine = std::ranges::find(mines, owner.uid(), ownerOf);
    if (mine == mines.end()) {
        // He holds none, so he is first given one from the guards; otherwise occupy would find no
        // loser to note.
        mine = std::ranges::find(mines, "", ownerOf);
        require(mine != mines.end(), "没有空闲的银矿");
        hold(*mine, owner);
    }
    occupy(*mine, taker);
    return mine->uid();
}

// In each zone the known player holds the fifth mine, and rivals hold four.
ON_WORLD_START {
    static constexpr int levels[minesPerZone] = {3, 4, 3, 2, 2, 2, 1, 1, 1}, rivalMines[] = {0, 1, 5, 7}, ownMine = 4;
    for (int i = 0; i < zones * minesPerZone; ++i) {
        // Each further zone is one level higher: the first mine has level 3, 4 and 5 in turn.
        const int zone = i / minesPerZone, number = i % minesPerZone, level = levels[number] + zone;
        const Record mine = shared(uidOf(zone, number));
        mine.edit() =
            object({{"uid", uidOf(zone, number)}, {"zone", zone}, {"number", number}, {"level", level}, {"log", list()}});
        note(mine, "探得一条银脉，由矿卫把守");
        if (number == ownMine) hold(mine, playerOf(knownPlayer));
        if (std::ranges::count(rivalMines, number) == 0) continue;
        // Level 1 with number 7 gives 5 - 3 + 1 = 3, so "rival-03"; the highest, level 6 with
        // number 1, gives 28. No rival comes up twice.
        const int rival = 5 * level - 3 + number % 3;
        mine["regularUid"] = (rival < 10 ? "rival-0" : "rival-") + std::to_string(rival);
        mine["isDouble"] = number == 1;
        hold(mine, playerOf(mine.text("regularUid")));
    }
}

ON_NEW_DAY { player["mineSeizeNum"] = 0; }

// A new apprentice finds that he has lost a mine.
ON_ACTION(MineMapAction, "mineUid:text") {
    // The uid kept in his bond makes this happen only once.
    if (player.flag("isApprentice") && !bondOf(player).has("firstLostMine"))
        bondOf(player)["firstLostMine"] = loseSomeMine(player, *rivals().front());
    answerMap(call, player);
}

ON_ACTION(MineAttackAction, "mineUid:text") {
    const Record mine = publicMine(call.text("mineUid"));
    require(ownerOf(mine) != player.uid(), "这座银矿已经是您的了");
    // Only a win over the guards hands the mine over at once; against a player it brings progress,
    // so the limit is left to MineSeizeAction.
    if (!isHeld(mine)) requireRoom(player);
    payForFight(player);
    const Fight fight = attack(player, isHeld(mine) ? sideOf(playerOf(ownerOf(mine))) : guardsOf(mine));
    if (!fight.isWon()) {
        note(mine, player.text("name") + "来犯，被守军击退");
    } else if (isHeld(mine)) {
        // Capped at 100, however often he wins before he seizes it.
        mine["progress"][player.uid()] = std::min<Number>(progressOf(mine, player) + progressPerWin, 100);
        note(mine, player.text("name") + "来犯，击败了守军");
    } else {
        occupy(mine, player);
    }
    answerFight(call, fight);
    call.answer["矿map"] = mineMapFor(player);
}

AFTER_ACTION(ShiTuMineAttackAction) {
    // The mine goes back to the apprentice and not to the master who fought for it. The map is
    // answered in either case.
    if (const Player* apprentice = findRescued(player, call.text("mineUid")))
        occupy(publicMine(call.text("mineUid")), *apprentice);
    call.answer["矿map"] = mineMapFor(player);
}

ON_ACTION(MineSeizeAction, "mineUid:text") {
    const Record mine = publicMine(call.text("mineUid"));
    // Progress is cleared on every release, so a full count was earned against the present holder.
    require(progressOf(mine, player) >= 100, "抢夺进度未满");
    require(player.add("mineSeizeNum", 1) <= setting("numberOfRobMineEveryDay"), "今日抢占次数已用完");
    requireRoom(player);
    occupy(mine, player);
    call.answer["seizeInfo"] = "抢占成功！";
    answerMap(call, player);
}

// It costs nothing, since the client names no price for it.
ON_ACTION(MineDoubleModelAction, "mineUid:text") {
    const Record mine = publicMine(call.text("mineUid"));
    require(ownerOf(mine) == player.uid(), "这座银矿不是您的");
    require(!mine.flag("isDouble"), "已经在双倍开采了");
    mine["isDouble"] = true;
    note(mine, player.text("name") + "开始双倍开采");
    answerMap(call, player);
}

}  // namespace practice
