// Each player's own mines, "hidden.mines", kept as the client reads them. They are dug when somebody first looks at
// them, those of the neighbours anew each day.
#include "practice/gem/Gems.h"
#include "practice/hero/Heroes.h"
#include "practice/kit/Pieces.h"
#include "practice/neighbours/Neighbours.h"
#include "practice/shop/Goods.h"

#include <algorithm>

namespace practice {
namespace {

// The numbers go to the client. Unmanned is not stored in a mine: it only appears in the rows of
// HeroSelectAction, for an idle mine without a hero.
enum Status : int { Unmanned, Idle, Mining, Finished };
// Stored as two flags, "isRainbow" and "isInlaybow"; silver is the kind with neither.
enum class Kind { Silver, Rainbow, Gem };
// A duration is an index from 0 to 3. The limit on thefts also sets the size of a share in rob.
constexpr int mostMines = 6, durations = 4, mostThefts = 4;
constexpr Number experiencePerHour = 600;
// Names these mines to the shared functions for theft records and neighbours.
constexpr const char* place = "mines";

Json::Value setting(const std::string& key) { return definition("userProfileDefinition." + key); }

// ---------------------------------------------------------------- one mine

Json::Value idleMine(int id, Kind kind, const std::string& heroUid = "") {
    Json::Value mine = object({{"mineId", id},
                               {"status", Idle},
                               {"pheroId", heroUid},
                               {"isRainbow", kind == Kind::Rainbow},
                               {"isInlaybow", kind == Kind::Gem},
                               {"stolenRecords", list()}});
    // Every figure starts at zero, and startWork relies on that: it sets only those that the kind
    // of mine yields.
    for (const char* figure : {"mineTime", "startTime", "endTime", "protectedTime", "exp", "money", "gold", "token",
                               "stolenCount", "stolenMoney", "stolenGold", "stolenToken"})
        mine[figure] = 0;
    return mine;
}

// "hours:silver" of one of the durations.
std::string offerFor(const Player& owner, int duration) {
    // The setting has two halves divided by '|', the second for owners strictly above the level.
    // Each half lists one offer per duration, divided by commas: with "1:100,2:200,4:400,8:800" as
    // the first half, duration 2 gives "4:400" to a lower owner.
    const bool isAdvanced = owner.number("level") > setting("personalMineSearchLevelUp").asInt64();
    return pieceAt(pieceAt(setting("personalMineTimeAndReward").asString(), '|', isAdvanced), ',', duration);
}

// Expects a mine fresh from idleMine, with its hero settled by the caller. A gem mine has its own
// single length, so the duration is ignored there and no silver is set.
void startWork(const Player& owner, Json::Value& mine, int duration) {
    const bool isGem = mine["isInlaybow"].asBool();
    const Number hours = isGem ? setting("inlaybowPersonalMineTime").asInt64() : numberAt(offerFor(owner, duration), ':', 0);
    mine["status"] = Mining;
    // In minutes, unlike the start and end, which are points on the clock of now(). Two hours give
    // 120 here and 1,200 experience below.
    mine["mineTime"] = hours * 60;
    mine["startTime"] = now();
    mine["endTime"] = now() + hours * hour;
    mine["exp"] = hours * experiencePerHour;
    if (!isGem) mine["money"] = numberAt(offerFor(owner, duration), ':', 1);
    if (!mine["isRainbow"].asBool()) return;
    // Each entry holds three numbers divided by colons; tokens and gold are the second and third,
    // and the first is not read here.
    const std::string extras = pieceAt(setting("rainbowPersonalMineTimeAndReward").asString(), ',', duration);
    mine["token"] = numberAt(extras, ':', 1);
    mine["gold"] = numberAt(extras, ':', 2);
}

// Looks through the uids that rob has added, to hold each thief to one theft per mine.
bool hasRobbed(const Json::Value& mine, const std::string& uid) {
    return std::ranges::any_of(mine["stolenRecords"], [&](const Json::Value& theft) { return theft["thiefId"] == uid; });
}

// An eighth of everything, so that the owner keeps half; or the one gem. Gives the theft's record.
Json::Value rob(Player& owner, Json::Value& mine, const Player& thief, const std::string& gemName, Number time = now()) {
    Json::Value loot = object({{"thiefInlay", gemName}});
    for (const auto& [whole, name] : {std::pair{"money", "Money"}, {"gold", "Gold"}, {"token", "Token"}}) {
        // Reckoned from the whole and not from what is left, so every thief gets the same: of
        // 15,000 silver each takes 1,875, and four take 7,500. The division drops fractions, so a
        // mine with 7 gold yields a thief none.
        const Number share = mine[whole].asInt64() / (2 * mostThefts);
        Json::Value& stolen = mine[std::string("stolen") + name];
        stolen = stolen.asInt64() + share;
        loot[std::string("thief") + name] = share;
    }
    // One theft uses up a gem mine at once. Harvesting looks at this count to see whether the gem
    // is still there.
    mine["stolenCount"] = mine["isInlaybow"].asBool() ? mostThefts : mine["stolenCount"].asInt() + 1;
    // Only for hasRobbed; the record that the owner gets to read is made by the next call.
    mine["stolenRecords"].append(object({{"thiefId", thief.uid()}}));
    recordTheft(owner, place, thief, loot, time);
    return loot;
}

// Of the lowest grade, and one that wards off or helps. Gives its name.
std::string findGem(Player& finder) {
    constexpr Number firstType = 3;
    const std::string id = gemId(roll(firstType, gemTypes - 1), 0);
    giveGem(finder, id);
    return goodsName(id);
}

// ---------------------------------------------------------------- how they are at first

bool mayMine(const Record& hero) { return hero.flag("isEmploied") && specOf(hero).text("vocation") != "文官"; }

// The longest work, with so much of it left. The last of his idle heroes does it.
void beginWithWork(Player& owner, Json::Value& mine, Number left) {
    // Starts the work as usual and then moves it in time. A negative rest means that it ended in
    // the past: with -hour it was over an hour ago, though the status stays Mining until minesOf
    // goes through the mines.
    startWork(owner, mine, durations - 1);
    mine["endTime"] = now() + left;
    // Set back by the full length, so that start, end and "mineTime" still agree.
    mine["startTime"] = now() + left - mine["mineTime"].asInt64() * minute;
    Record miner;
    for (const Record& hero : owner.items("PHero")) {
        // There is no break, so the last match wins.
        if (mayMine(hero) && hero.number("status") == HeroStatus::idle) miner = hero;
    }
    // Without a free hero the mine works on with an empty "pheroId", a case that harvesting allows
    // for.
    if (!miner) return;
    miner["status"] = HeroStatus::mining;
    mine["pheroId"] = miner.uid();
}

// Fills the theft list with dated entries from the oldest to the newest and puts two mines to
// work. His own finds are entered with himself as the thief. It needs at least four neighbours,
// since it reads thieves[3].
void beginKnown(Player& owner, Json::Value& mines) {
    const std::vector<Player*> thieves = neighbours();
    const std::string gem = goodsName(gemId(3, 0));
    recordTheft(owner, place, owner, object({{"thiefInlay", gem}, {"isPearl", true}}), now() - 8 * day);
    recordTheft(owner, place, owner, object({{"thiefInlay", gem}, {"isPearl", true}, {"isFull", true}}), now() - 7 * day);
    recordTheft(owner, place, *thieves[3], object({{"thiefInlay", gem}}), now() - day);
    recordTheft(owner, place, *thieves[2], object({{"thiefMoney", 15000}, {"thiefGold", 4}, {"thiefToken", 1}}),
                now() - 9 * hour);
    // The work must come before the theft, because rob takes its shares from the figures that
    // startWork sets. The theft is dated 20 minutes ago, after the end an hour ago.
    beginWithWork(owner, mines[3], -hour);
    rob(owner, mines[3], *thieves[0], "", now() - 20 * minute);
    beginWithWork(owner, mines[4], 50 * second);
}

// By turns a neighbour has something to take, has only work under way, or has nothing going on.
void beginNeighbour(Player& owner, Json::Value& mines, size_t index) {
    // Neighbours 0, 1 and 4 get finished mines, 2 and 5 only work under way, and 3 keeps all six
    // idle.
    if (index == 3) return;
    // The rest grows with the index, 25 minutes for the first neighbour and 50 for the second, so
    // their mines do not all finish together.
    beginWithWork(owner, mines[4], static_cast<Number>(index + 1) * 25 * minute);
    if (index % 3 == 2) return;
    for (const int id : {0, 1, 2}) beginWithWork(owner, mines[id], -hour);
    const std::vector<Player*> all = neighbours();
    // The second neighbour's first mine is robbed four times and so has nothing left for a thief;
    // the others' only once. The thieves are the neighbours that follow in the list, wrapping
    // round at its end.
    for (size_t theft = 1; theft <= (index == 1 ? mostThefts : 1); ++theft)
        rob(owner, mines[0], *all[(index + theft) % all.size()], "", now() - 30 * minute);
}

void dig(Player& owner, Json::Value& mines) {
    static constexpr Kind kinds[mostMines] = {Kind::Silver, Kind::Rainbow, Kind::Gem, Kind::Silver, Kind::Rainbow, Kind::Silver};
    // Appended in order of id, so a mine's index is its "mineId"; mineOf relies on this.
    for (int id = 0; id < mostMines; ++id) mines.append(idleMine(id, kinds[id]));
    const std::vector<Player*> all = neighbours();
    const auto found = std::ranges::find(all, owner.uid(), &Player::uid);
    // Anybody who is neither a neighbour nor the known player simply starts with six idle mines.
    if (found != all.end()) beginNeighbour(owner, mines, static_cast<size_t>(found - all.begin()));
    else if (owner.uid() == knownPlayer) beginKnown(owner, mines);
}

// ---------------------------------------------------------------- all of them

// As they are by now. Three are open to everybody, two more to a VIP and the last with a card; one with a hero stays open.
Json::Value& minesOf(Player& owner) {
    Json::Value& mines = owner.hidden()["mines"];
    // An empty list means not dug yet. The daily removal for neighbours uses this to have theirs
    // dug anew.
    if (mines.empty()) dig(owner, mines);
    // So 3 without extras, 4 with the card, 5 with the VIP and 6 with both; the mines with ids
    // below this number are open.
    const int open = 3 + (owner.flag("isVipAlive") ? 2 : 0) + (owner.number("shortVipStopTime") > now() ? 1 : 0);
    for (Json::Value& mine : mines) {
        // Compared in whole seconds, as the client is told the time in seconds by answerMines:
        // work ending at 10.9 s counts as finished from 10.0 s on.
        if (mine["status"] == Mining && mine["endTime"].asInt64() / second <= now() / second) mine["status"] = Finished;
        mine["isShow"] = mine["mineId"].asInt() < open || mine["status"] != Idle || mine["pheroId"] != "";
    }
    return mines;
}

// Every access by a number from a request should come through here: it brings the status up to
// date, checks the range before indexing and refuses a mine that is not open. The result refers to
// the stored mine, so changes to it last.
Json::Value& mineOf(Player& owner, Number id) {
    Json::Value& mines = minesOf(owner);
    require(id >= 0 && id < mines.size() && mines[static_cast<int>(id)]["isShow"].asBool(), "该矿还没有开启");
    return mines[static_cast<int>(id)];
}

// The keys are passed in because the owner's view and the thief's view spell them differently.
void answerMines(Call& call, Player& owner, const char* countKey, const char* listKey) {
    call.answer[listKey] = minesOf(owner);
    call.answer[countKey] = mostMines;
    call.answer["nowTime"] = now() / second;
    call.answer["stolenRecord"] = theftRecords(owner, place);
}

// Tells offerNeighbours how soon there is something to take: a fixed short wait if a finished mine
// can still be robbed, otherwise the time until the next one finishes, or nothingToWaitFor if none
// is at work.
Number waitOf(const Player& owner) {
    constexpr Number ready = 100;
    Number wait = nothingToWaitFor;
    // The owner is looked up again because minesOf changes the mines and needs a player who is not
    // const.
    for (const Json::Value& mine : minesOf(playerOf(owner.uid()))) {
        if (mine["status"] == Finished && mine["stolenCount"].asInt() < mostThefts) return ready;
        if (mine["status"] == Mining) wait = std::min(wait, mine["endTime"].asInt64() - now());
    }
    return wait;
}

// ---------------------------------------------------------------- heroes

void send(const Record& hero, Json::Value& mine) {
    // Hero and mine point at each other, by his status and by its "pheroId", and both must change
    // together. Both checks come first, so a refusal changes neither.
    require(mayMine(hero), "文官不能采矿");
    require(hero.number("status") == HeroStatus::idle, "该武将另有任务");
    hero["status"] = HeroStatus::mining;
    mine["pheroId"] = hero.uid();
}

// From whichever mine he is in.
void recall(Player& player, const std::string& heroUid) {
    const Record hero = player.item("PHero", heroUid);
    require(hero.number("status") == HeroStatus::mining, "该武将不在矿中");
    for (Json::Value& mine : minesOf(player)) {
        if (mine["pheroId"] != heroUid) continue;
        // Only an idle mine lets its hero go. A finished one must be harvested first, which makes
        // it idle again.
        require(mine["status"] == Idle, "收获之后才能召回武将");
        mine["pheroId"] = "";
    }
    hero["status"] = HeroStatus::idle;
}

// The request names it by its index for silver, and by its minutes for the rainbow.
int durationOf(const Call& call, const Player& player, const Json::Value& mine) {
    for (int duration = 0; duration < durations; ++duration) {
        // For the rainbow an offer of 4 hours is asked for as 240; for the other kinds 2 simply
        // means the third duration. A gem mine needs a valid index too, though startWork then
        // ignores it.
        const Number name = mine["isRainbow"].asBool() ? numberAt(offerFor(player, duration), ':', 0) * 60 : duration;
        if (call.number("mineTime") == name) return duration;
    }
    refuse("没有这种开采时长");
}

}  // namespace

AFTER_ACTION(HeroSelectAction) {
    constexpr Number privateMines = 3, sending = 1, recalling = 2;
    // The action serves other places as well; only this type concerns these mines.
    if (call.number("type") != privateMines) return;
    if (call.number("heroUpOrDown") == recalling) recall(player, call.text("heroId"));
    if (call.number("heroUpOrDown") == sending) {
        Json::Value& mine = mineOf(player, call.number("mineNum"));
        require(mine["pheroId"] == "" && mine["status"] == Idle, "该矿已经有武将了");
        send(hiredHero(player, call.text("heroId")), mine);
    }
    // The rows are answered after either change, and also when the request asked for neither.
    Json::Value& rows = call.answer["私人矿列表"]["私人矿信息"];
    for (const Json::Value& mine : minesOf(player)) {
        // The minutes are turned back into hours, and the silver shown is what thieves have left.
        rows.append(object({{"矿序号", mine["mineId"]},
                            {"矿状态", mine["pheroId"] == "" && mine["status"] == Idle ? Unmanned : mine["status"].asInt()},
                            {"矿武将id", mine["pheroId"]},
                            {"开采时长", mine["mineTime"].asInt() / 60},
                            {"预计收益", mine["money"].asInt64() - mine["stolenMoney"].asInt64()},
                            {"获取经验", mine["exp"]},
                            {"是否显示该矿", mine["isShow"]}}));
    }
}

// Lists heroes who are busy as well; send refuses those later.
ON_ACTION(PersonalMineGetHerosAction) {
    Json::Value& uids = call.answer["pheroUids"] = list();
    for (const Record& hero : player.items("PHero")) {
        if (mayMine(hero)) uids.append(hero.uid());
    }
}

// ---------------------------------------------------------------- the owner

ON_ACTION(InitPersonalMineAction) { answerMines(call, player, "MineCount", "Mines"); }

// An idle hero takes the place of the one who waits there.
ON_ACTION(StartPersonalMineAction, "mineTime:int iHeroID:text mineID:int isRainbow:bool") {
    Json::Value& mine = mineOf(player, call.number("mineID"));
    const Record hero = findHero(player, call.text("iHeroID"));
    require(mine["status"] == Idle, "该矿已经在开采了");
    // The kinds read "mineTime" differently, so a client that is wrong about the kind would get
    // the wrong duration.
    require(mine["isRainbow"] == call.flag("isRainbow"), "矿的种类不符");
    require(hero.flag("isEmploied"), "请先选择开采武将");
    // A hero who already waits here is marked as mining, and send would refuse him. Another one
    // makes room first: recall clears "pheroId" before send fills it.
    if (mine["pheroId"] != hero.uid()) {
        if (mine["pheroId"] != "") recall(player, mine["pheroId"].asString());
        send(hero, mine);
    }
    startWork(player, mine, durationOf(call, player, mine));
    if (mine["isInlaybow"].asBool()) call.answer["message"] = "宝石只有一颗，请及时收取";
}

// The clock ends the work; this only asks whether it has.
ON_ACTION(EndPersonalMineAction, "mineId:int userId:text") {
    // mineOf has just compared the end with the clock, so the status is current. Nothing is paid
    // here; that is left to the harvest.
    require(mineOf(playerOf(call.text("userId")), call.number("mineId"))["status"] != Mining, "开采还没有结束");
}

// The hero stays. Silver and rainbow take turns, and now and then gems come between.
ON_ACTION(HarvestPersonalMineAction, "mineId:int") {
    constexpr Number gemChance = 15;
    Json::Value& slot = mineOf(player, call.number("mineId"));
    const Data mine(slot);
    require(mine.number("status") == Finished, "该矿还不能收获");
    // The owner gets what thieves have left: after two thefts from 15,000 silver, 15,000 - 2 *
    // 1,875 = 11,250.
    player.give("coin", mine.number("money") - mine.number("stolenMoney"));
    player.give("gold", mine.number("gold") - mine.number("stolenGold"));
    player.give("token", mine.number("token") - mine.number("stolenToken"));
    // The mine may have worked without a hero; then the experience goes to nobody.
    if (const Record hero = player.findItem("PHero", "uid", mine.text("pheroId")))
        giveExperience(player, hero, mine.number("exp"));

    // After a theft the gem is gone, and the owner gets only the hero's experience.
    if (mine.flag("isInlaybow") && mine.number("stolenCount") == 0) {
        const std::string gem = findGem(player);
        call.answer["宝石矿获得宝石名字"] = gem;
        rewardFind(call, player, place, "采矿", setting("pearlPersonalMineLimit").asInt64(), object({{"thiefInlay", gem}}));
    }
    // Without a gem, a rainbow mine is followed by silver, and both silver and gem mines by a
    // rainbow.
    const Kind next = chance(gemChance) ? Kind::Gem : mine.flag("isRainbow") ? Kind::Silver : Kind::Rainbow;
    // Overwrites the old mine in place, keeping its id and hero. He stays marked as mining, so he
    // can start again at once or be recalled.
    slot = idleMine(slot["mineId"].asInt(), next, mine.text("pheroId"));
}

ON_NEW_DAY { player["todayStolenMineCount"] = 0; }

ON_WORLD_NEW_DAY {
    for (Player* owner : neighbours()) owner->hidden().edit().removeMember("mines");
}

// ---------------------------------------------------------------- thieves

ON_ACTION(GetUserPersonalMineAction) { call.answer["userlist2"] = offerNeighbours(player, place, "minkaicaishijian", waitOf); }

ON_ACTION(InitStolenPersonalMineAction, "userId:text") {
    answerMines(call, victimOf(player, call.text("userId"), "personalMineSearchLevelUp"), "mineCount", "mines");
}

ON_ACTION(StolenPersonalMineAction, "victimId:text mineId:int") {
    Player& victim = victimOf(player, call.text("victimId"), "personalMineSearchLevelUp");
    Json::Value& mine = mineOf(victim, call.number("mineId"));
    require(mine["status"] == Finished, "该矿现在不能摸金");
    require(mine["stolenCount"].asInt() < mostThefts, "该矿已经被偷光啦~");
    require(!hasRobbed(mine, player.uid()), "您已经偷过该矿啦~");
    // Counted only after the other checks, so a mine that cannot be robbed does not use up one of
    // the day's thefts.
    require(player.add("todayStolenMineCount", 1) <= setting("stolenMineCount").asInt64(), "今日摸金次数已用完");

    // findGem puts the gem into the thief's hands itself, and rob only notes its name. Silver,
    // gold and tokens are only reckoned by rob and are given out below.
    const Data loot(rob(victim, mine, player, mine["isInlaybow"].asBool() ? findGem(player) : ""));
    player.give("coin", loot.number("thiefMoney"));
    player.give("gold", loot.number("thiefGold"));
    player.give("token", loot.number("thiefToken"));
    call.answer = object({{"stolenMoneyCount", loot.number("thiefMoney")},
                          {"stolenGoldCount", loot.number("thiefGold")},
                          {"stolenTokenCount", loot.number("thiefToken")},
                          {"inlay", loot.text("thiefInlay")}});
}

}  // namespace practice
