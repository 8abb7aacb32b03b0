// The two roulettes and the treasure boxes, which share one state and one action.
#include "practice/shop/Goods.h"

#include <sstream>

namespace practice {
namespace {

// A sector without an id gives nothing but a repeated draw; describe, win and draw all test for
// the empty id. It is defined ahead of the wheels because they copy it while they are being
// initialised.
const Goods anotherDraw{"", 0};

// All that differs between the two roulettes in storage and in the answer, so that one set of
// functions serves both. Stops count from 1: stop n means prizes[n - 1].
struct Wheel {
    const char *draws, *stop;  // in the profile
    const char* freeDraws;     // in the definitions: the count of draws up to which the next one is free
    const char *stopKey, *prizeKey;
    // The order is that of the sectors the client is told, so a stop already saved in a profile
    // changes its prize when entries are moved.
    std::vector<Goods> prizes;
};
const Wheel longWheel{"rouletteTimes",
                      "stopNumRoulette",
                      "freeExtractTimes",
                      "chanceRouletteNum",
                      "rouletteSweepstakes",
                      {{"coin", 5000},
                       {"token", 5},
                       {"gold", 50},
                       {"crop", 3000},
                       anotherDraw,
                       {"exploits", 800},
                       {"InlayItem-10001", 1},
                       {"prestige", 200},
                       {"coin", 20000},
                       {"pearl", 10}}};
const Wheel shortWheel{"shortRouletteTimes",
                       "stopNumShortRoulette",
                       "shortFreeExtractTimes",
                       "shortChanceRouletteNum",
                       "shortRouletteSweepstakes",
                       {{"coin", 2000},
                        {"crop", 1000},
                        {"token", 2},
                        {"gold", 10},
                        {"exploits", 300},
                        {"pearl", 3},
                        {"prestige", 80},
                        anotherDraw,
                        {"purpleCrystal", 10},
                        {"coin", 8000}}};

// Opening a box gives one entry of its contents, not all of them.
struct Box {
    const char* count;  // in the profile
    std::vector<Goods> contents;
};
// The position, counted from 1, is the colour in requests, the number in the "boxdec" keys and the
// place of the price in boxMoney. A new box therefore belongs at the end.
const std::vector<Box> boxes = {
    {"boxBai", {{"coin", 2500}, {"crop", 1500}, {"exploits", 100}}},
    {"boxLv", {{"coin", 6000}, {"token", 2}, {"exploits", 300}}},
    {"boxLan", {{"coin", 12000}, {"token", 5}, {"InlayItem-10001", 1}}},
    {"boxHuang", {{"gold", 30}, {"prestige", 300}, {"pearl", 10}}},
    {"boxHong", {{"gold", 60}, {"purpleCrystal", 40}, {"pearl", 25}}},
    {"boxZi", {{"gold", 100}, {"orangeCrystal", 20}, {"Equip-305", 1}}},
    {"boxCheng", {{"gold", 200}, {"orangeCrystal", 60}, {"pearl", 100}}},
};

// The short roulette is open for the first part of each round.
constexpr Number shortRound = 2 * hour, shortOpening = 90 * minute, shortCoolDown = 10 * minute;

Json::Value setting(const std::string& key) { return definition("rouletteDefinition." + key); }

// A draw or a purchase does not name its price, so each player pays what his client was told last.
Json::Value toldSetting(const Player& player, const std::string& key) {
    // stateOf saves this copy whenever it builds the page. Until it has done so for a player, the
    // current definition applies. Whether a roulette or the boxes are open is asked of the current
    // definition instead.
    const Json::Value& told = player.hidden().json()["rouletteSettings"];
    return told.isNull() ? setting(key) : told[key];
}

// Rounds follow the clock, not the player. At 100 minutes into a round 20 remain, which gives
// 1200. Rounding up keeps the last fraction of a second from giving 0, which would mean open.
Number secondsToShortOpening() {
    const Number inRound = now() % shortRound;
    return inRound < shortOpening ? 0 : (shortRound - inRound + second - 1) / second;
}
bool isShortOpen() { return setting("shortOpenRoulette").asBool() && secondsToShortOpening() == 0; }
// The profile holds the moment at which the wait ends; this is the time left, or 0 once it has
// passed.
Number coolDownOf(const Player& player) { return std::max<Number>(0, player.number("showtRouletteCD") - now()); }

std::string describe(const Goods& prize) {
    return prize.id.empty() ? "再来一次" : goodsName(prize.id) + "×" + std::to_string(prize.count);
}

// The result is fixed before the draw is asked for: the stop is saved here, sent with the state,
// and must come back unchanged in the draw.
void chooseStop(Player& player, const Wheel& wheel) { player[wheel.stop] = roll(1, std::ssize(wheel.prizes)); }

void addWheel(Json::Value& state, Player& player, const Wheel& wheel) {
    // A stop of 0 means that none was chosen yet. One already chosen is kept, so reopening the
    // page does not change the next prize.
    if (player.number(wheel.stop) == 0) chooseStop(player, wheel);
    state[wheel.stopKey] = player.number(wheel.stop);
    int sector = 0;
    for (const Goods& prize : wheel.prizes) state[wheel.prizeKey + std::to_string(++sector)] = describe(prize);
}

void addDescriptions(Json::Value& state) {
    const auto freeDraws = [](const Wheel& wheel) {
        // One more than the setting, because hasFreeDraw compares the draws already made with <=.
        // A setting of 2 lets the draws through at counts 0, 1 and 2, which makes three.
        return "每天可免费抽取" + std::to_string(setting(wheel.freeDraws).asInt() + 1) + "次，";
    };
    state["dec1"] = toBase64(freeDraws(longWheel) + "之后每次花费<font color='#FFD24A'>" + setting("payRouletteGold").asString() +
                             "元宝</font>。<br/>指针所指即为所得。<br/>再来一次不花元宝。");
    state["dec2"] = toBase64("每两小时开启九十分钟。<br/>" + freeDraws(shortWheel) +
                             "之后每次需冷却十分钟，每分钟可用<font color='#FFD24A'>" +
                             setting("shortPayRouletteGold").asString() + "元宝</font>消除。");
    int color = 0;
    for (const Box& box : boxes) {
        std::string text = "开启后随机获得一项：";
        for (const Goods& each : box.contents) text += "\n" + describe(each);
        state["boxdec" + std::to_string(++color)] = toBase64(text);
    }
}

Json::Value stateOf(Player& player) {
    // Must be renewed together with the prices put into the state below, since the next draw or
    // purchase is charged from this copy.
    player.hidden()["rouletteSettings"] = definition("rouletteDefinition");
    const bool hasLong = setting("openRoulette").asBool(), hasBoxes = setting("openExchangeBox").asBool();
    // wellBegin is 0 both while the short roulette is open and while it is switched off, so only
    // isOpenShortRoulette tells these apart. hrearBoxnum takes the first that is open, in the
    // order long roulette, boxes, short roulette.
    Json::Value state = object({
        {"isOpenRoulette", hasLong},
        {"isOpenShortRoulette", isShortOpen()},
        {"isOpenExchangeBox", hasBoxes},
        {"isOpenBox", setting("openBox")},
        {"wellBegin", setting("shortOpenRoulette").asBool() ? secondsToShortOpening() : 0},
        {"hrearBoxnum", hasLong         ? 2
                        : hasBoxes      ? 1
                        : isShortOpen() ? 3
                                        : 0},
        {"rouletteMoney", setting("payRouletteGold")},
        {"rouletteMoneyFree", setting(longWheel.freeDraws)},
        {"shortRouletteMoney", setting("shortPayRouletteGold")},
        {"shortRouletteMoneyFree", setting(shortWheel.freeDraws)},
        {"showtRouletteCD", coolDownOf(player)},
        {"longAlltimeR", std::to_string((startOfWeek(now()) + 7 * day - now()) / second)},
        {"shortAlltimeR", std::to_string((startOfDay(now()) + day - now()) / second)},
        {"boxMoney", setting("boxMoney")},
    });
    addWheel(state, player, longWheel);
    addWheel(state, player, shortWheel);
    addDescriptions(state);
    return state;
}

bool hasFreeDraw(const Player& player, const Wheel& wheel) {
    return player.number(wheel.draws) <= toldSetting(player, wheel.freeDraws).asInt();
}

// The long roulette has a flat price. The short one charges for each minute of waiting left, begun
// minutes included: 61 seconds cost two minutes, the full ten minutes cost ten. Once the wait is
// over the price is 0, so a patient player draws for nothing.
Number priceOfDraw(const Player& player, bool isLong) {
    if (isLong) return toldSetting(player, "payRouletteGold").asInt();
    return (coolDownOf(player) / second + 59) / 60 * toldSetting(player, "shortPayRouletteGold").asInt();
}

void win(Call& call, Player& player, const Goods& prize) {
    if (!prize.id.empty()) giveGoods(player, prize);
    call.answer["openBoxString"] = "获得" + describe(prize);
}

// The prize is the one at the saved stop. The order matters: check the stop, pay, count the draw,
// give the prize, set the wait, and only then choose the next stop.
void draw(Call& call, Player& player) {
    const bool isLong = call.flag("longOrShort");
    const Wheel& wheel = isLong ? longWheel : shortWheel;
    require(isLong ? setting("openRoulette").asBool() : isShortOpen(), "活动没有开启");
    const Number stop = call.number("stopNum");
    // A page that shows an outdated stop is refused. The range is tested as well because a profile
    // without a stop holds 0, which a request could match and which would index before the first
    // prize.
    require(stop == player.number(wheel.stop) && stop >= 1 && stop <= std::ssize(wheel.prizes), "轮盘已经变化，请重新打开");

    // Kept per roulette, for instance "rouletteTimesWon", so a repeat won on one cannot be used on
    // the other.
    const std::string wonDraw = std::string(wheel.draws) + "Won";
    if (call.number("oneAgain") == 1) {
        require(player.hidden().flag(wonDraw), "没有再来一次的机会");
    } else {
        // Asked before the count goes up, or the last free draw would be charged. A won repeat
        // skips both the payment and the count.
        if (!hasFreeDraw(player, wheel)) player.pay("gold", priceOfDraw(player, isLong));
        player.add(wheel.draws, 1);
    }
    const Goods& prize = wheel.prizes[stop - 1];
    const bool again = prize.id.empty();
    win(call, player, prize);
    // Written after each draw, so a won repeat is used up by the next draw unless that lands on
    // the same kind of sector again.
    player.hidden()[wonDraw] = call.answer["again"] = again;
    // Here the new draw is already counted, so this asks whether the next one is free. If it is,
    // or a repeat was won, there is no wait.
    if (!isLong) player["showtRouletteCD"] = again || hasFreeDraw(player, wheel) ? 0 : now() + shortCoolDown;
    chooseStop(player, wheel);
}

// Colours count from 1: 1 is boxBai and 7 is boxCheng.
const Box& boxOf(Number color) {
    require(color >= 1 && color <= std::ssize(boxes), "没有这种宝箱");
    return boxes[color - 1];
}

void openBox(Call& call, Player& player) {
    const Box& box = boxOf(call.number("colorBox"));
    require(setting("openExchangeBox").asBool(), "活动没有开启");
    require(player.add(box.count, -1) >= 0, "没有足够的宝箱");
    win(call, player, pick(box.contents));
}

void buyBoxes(Player& player, Number color, Number count) {
    const Box& box = boxOf(color);
    require(setting("openBox").asBool(), "现在不能购买宝箱");
    // A negative number would turn the payment into a gain.
    require(count > 0, "请选择购买数量");
    std::istringstream prices(toldSetting(player, "boxMoney").asString());
    Number coin = 0, gold = 0;
    // The setting is a run of coin and gold pairs with a single character after each number. The
    // loop overwrites the pair until it reaches the wanted colour: from "100,0,200,5" colour 2
    // takes 200 coin and 5 gold.
    for (Number each = 0; each < color; ++each) {
        (prices >> coin).ignore() >> gold;
        // Fewer pairs than colours means that the box is not sold. The test stands before the
        // separator is skipped, because skipping at the end of the text sets the fail state even
        // after a good last pair.
        require(!prices.fail(), "这种宝箱不出售");
        prices.ignore();
    }
    player.pay("coin", coin * count);
    player.pay("gold", gold * count);
    player.give(box.count, count);
}

}  // namespace

ON_ACTION(InitOpenRouletteAction, "") { call.answer["RouletteAndBox"] = stateOf(player); }

ON_ACTION(LuoPanBoxAction, "stopNum:int longOrShort:bool box:bool sellBox:bool colorBox:int boxNum:int oneAgain:int") {
    // The flag box asks for a draw on a roulette and sellBox for the opening of a box; with
    // neither it is a purchase. The state is built afterwards, so it carries the new stop and the
    // current prices.
    if (call.flag("box")) draw(call, player);
    else if (call.flag("sellBox")) openBox(call, player);
    else buyBoxes(player, call.number("colorBox"), call.number("boxNum"));
    call.answer["RouletteAndBox"] = stateOf(player);
}

// The saved stops and a won repeat outlast the day.
ON_NEW_DAY {
    for (const char* key : {longWheel.draws, shortWheel.draws, "showtRouletteCD"}) player[key] = 0;
}

}  // namespace practice
