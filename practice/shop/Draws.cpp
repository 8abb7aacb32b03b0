// The lucky draw and the draw of gems. Each stop and each gem is one throw of the die.
#include "practice/gem/Gems.h"
#include "practice/shop/Activities.h"

namespace practice {
namespace {

constexpr Number fivefold = 5;

// Rounds up, so a wait of part of a second still shows 1. A time that has passed gives 0.
Number secondsUntil(Number time) { return std::max<Number>(0, time - now() + second - 1) / second; }

// ---------------------------------------------------------------- the lucky draw

constexpr Number maxFreeDraws = 2, freeDrawPause = 8 * hour, maxRepeats = 3;

struct Sector {
    Goods goods;
    bool glows = false;
};

// The place in this list is the number of the stop that the client gets, and the rows are sent in
// the same order. "again" must not come last, because the draw may move on from it to the next
// sector.
std::vector<Sector> wheel() {
    return {{{"Equip-707"}, true},
            {{"coin", 20000}},
            {{"token", 5}},
            {{gemId(0, 2)}},
            {{"crop", 10000}},
            {{"again"}},
            {{"gold", 50}},
            {{"Talent-104"}, true},
            {{"exploits", 1500}},
            {{"coin", 50000}},
            {{"auto"}},
            {{"Equip-305"}},
            {{"crop", 30000}},
            {{gemId(1, 3)}},
            {{"gold", 200}, true},
            {{"exploits", 500}}};
}

bool isTalent(const Goods& goods) { return goods.id.starts_with("Talent"); }
bool isWord(const Goods& goods) { return goods.id == "again" || goods.id == "auto"; }

Json::Value rowOf(const Sector& sector) {
    const Goods& goods = sector.goods;
    Json::Value row = object({{"goods", goods.id}, {"show", sector.glows ? 1 : 0}});
    // The two words are no goods, so they have neither a name nor a picture to tell.
    if (isWord(goods)) return row;
    row["goodsName"] = (goods.count > 1 ? std::to_string(goods.count) : "") + goodsName(goods.id);
    if (isTalent(goods)) {
        const Data kind = spec(goods.id);
        row["talentShow"] =
            kind.text("color") + "@" + std::to_string(kind.number("icon")) + "@0@" + std::to_string(kind.number("type"));
    }
    return row;
}

// Five tokens become "token&5". A talent has five more parts, from its name to its icon.
std::string entryOf(const Goods& goods) {
    const std::string entry = goods.id + "&" + std::to_string(goods.count);
    if (!isTalent(goods)) return entry;
    const Data kind = spec(goods.id);
    return entry + "&" + kind.text("name") + "&" + kind.text("color") + "&0&" + std::to_string(kind.number("type")) + "&" +
           std::to_string(kind.number("icon"));
}

void givePrize(Player& player, const Goods& goods) {
    constexpr const char* supplyEnd = "autoSoldiersSupplementStopTime";
    // Adds seven days to whatever is left. If the time has run out already, they begin now.
    if (goods.id == "auto") player[supplyEnd] = std::max(now(), player.number(supplyEnd)) + 7 * day;
    else giveGoods(player, goods);
}

// Every free draw puts off by one pause the time at which he has them all again.
Number freeDrawsFullAt(const Player& player) { return std::max(now(), player.hidden().number("freeDrawsFullAt")); }
// Counts the pauses still to wait, rounded up, and takes them from 2. After two draws at once the
// full time is 16 hours away and none is left; nine hours later 7 remain, which is one pause, so
// one draw is back.
Number freeDraws(const Player& player) {
    return maxFreeDraws - (freeDrawsFullAt(player) - now() + freeDrawPause - 1) / freeDrawPause;
}

void tellFreeDraws(Call& call, const Player& player) {
    call.answer["剩余免费抽奖次数"] = freeDraws(player);
    // The draws that come back after the next one. With none left and 15 hours to the full time
    // this is 1, so the next draw is 7 hours away. With both in hand the wait is 0.
    const Number laterOnes = std::max<Number>(0, maxFreeDraws - freeDraws(player) - 1);
    call.answer["下次免费抽奖剩余时间"] = secondsUntil(freeDrawsFullAt(player) - laterOnes * freeDrawPause);
}

void payForDraw(Player& player, Number type) {
    if (type == 0) {
        require(freeDraws(player) > 0, "免费抽奖次数已用完");
        // Starts from the full time and not from now, so that a second free draw does not shorten
        // the wait for the first.
        player.hidden()["freeDrawsFullAt"] = freeDrawsFullAt(player) + freeDrawPause;
        return;
    }
    const Number price = definedNumber(type == 1 ? "shopDefinition.oneLuckeyDrawXuanbi" : "shopDefinition.moreLuckeyDrawXuanbi");
    require(player.number("xuanBi") >= price, "玄币不足");
    player.pay("xuanBi", price);
    // Whoever pays gets the same number of exploits back, besides the prizes.
    player.give("exploits", price);
}

void append(std::string& list, char separator, const std::string& piece) { list += list.empty() ? piece : separator + piece; }

// ---------------------------------------------------------------- gems

// Every tenth gem is of the sure grade.
constexpr Number sureEvery = 10;

// The row is chosen by half of the requested type, so the order of the two must stay.
constexpr struct GemDraw {
    const char *currency, *word;
    Number once, fiveTimes, pause, lowestGrade, sureGrade;
} gemDraws[] = {{"coin", "银币", 20000, 90000, 10 * minute, 0, 2}, {"gold", "元宝", 50, 220, day, 1, 4}};

std::string freeAtKey(const GemDraw& draw) { return std::string(draw.currency) + "GemFreeAt"; }
std::string countKey(const GemDraw& draw) { return std::string(draw.currency) + "GemsDrawn"; }

std::string drawGem(Player& player, const GemDraw& draw) {
    constexpr Number types = 3, grades = 2;
    // One throw from 0 to 5 gives both type and grade: 4 is type 1 with the grade one above the
    // lowest. A sure gem keeps the type and replaces only the grade.
    const Number thrown = roll(0, types * grades - 1);
    // The count is kept apart for each currency and goes on over requests. Free gems and those of
    // a fivefold draw count too.
    const bool isSure = player.hidden().add(countKey(draw), 1) % sureEvery == 0;
    const std::string id = gemId(thrown % types, isSure ? draw.sureGrade : draw.lowestGrade + thrown / types);
    giveGem(player, id);
    return id;
}

}  // namespace

AFTER_ACTION(ShopActivityAction) {
    for (const Sector& sector : wheel()) activityInfo(call, "luckeyDraw")["luckeyDraw"].append(rowOf(sector));
    tellFreeDraws(call, player);

    for (const GemDraw& draw : gemDraws) {
        const std::string word = draw.word;
        // After 9 gems this is 1, so the next is the sure one; after 10 it is 10 again.
        call.answer[word + "抽奖次数"] = sureEvery - player.hidden().number(countKey(draw)) % sureEvery;
        call.answer["买一次需要" + word] = draw.once;
        call.answer["买多次需要" + word] = draw.fiveTimes;
        call.answer["下次免费" + word + "抽奖剩余时间"] = secondsUntil(player.hidden().number(freeAtKey(draw)));
        // Grades begin at 0 in the code and at 1 in the text, so the sure grade 2 is shown as 3.
        call.answer[word + "宝石抽奖必出显示内容"] = "必出" + std::to_string(draw.sureGrade + 1) + "级宝石";
    }
    call.answer["免费抽奖次数"] = 1;
}

ON_ACTION(ShopLuckeyAction, "type:int") {
    const Number type = call.number("type");
    require(type >= 0 && type <= 2, "没有这种抽奖");
    payForDraw(player, type);

    const std::vector<Sector> sectors = wheel();
    std::string stops, prizes, glowing;
    // Runs until enough prizes are won, not for a fixed number of throws, as "again" adds a stop
    // without a prize.
    for (Number won = 0, repeats = 0; won < (type == 2 ? fivefold : 1);) {
        auto stop = static_cast<size_t>(roll(0, std::ssize(sectors) - 1));
        // The limit of three repeats holds for the whole request. The fourth "again" becomes the
        // sector after it, so the loop comes to an end.
        if (sectors[stop].goods.id == "again" && ++repeats > maxRepeats) ++stop;
        const Sector& sector = sectors[stop];
        append(stops, '@', std::to_string(stop));
        append(prizes, '@', entryOf(sector.goods));
        if (sector.goods.id == "again") continue;
        givePrize(player, sector.goods);
        // Holds the place among the prizes won, counted from 0 and without the repeats, not the
        // stop on the wheel.
        if (sector.glows) append(glowing, '&', std::to_string(won));
        ++won;
    }
    call.answer["幸运抽奖结果"] = stops;
    call.answer["奖品"] = prizes;
    // The size of the wheel, 16, whatever was won.
    call.answer["有几项奖品"] = static_cast<Number>(sectors.size());
    call.answer["有几项奖品要特别发光"] = glowing;
    tellFreeDraws(call, player);
}

ON_ACTION(ShopInlayLuckeyAction, "type:int") {
    const Number type = call.number("type");
    require(type >= 0 && type <= 3, "没有这种抽奖");
    // Types 0 and 1 draw for coins, 2 and 3 for gold. The even one is a single gem, the odd one
    // five.
    const GemDraw& draw = gemDraws[type / 2];
    const Number count = type % 2 == 0 ? 1 : fivefold;
    // A single gem costs nothing once the pause is over, and taking it starts the next pause. Five
    // at once are paid for even then, and leave the free one in place.
    if (count == 1 && now() >= player.hidden().number(freeAtKey(draw))) player.hidden()[freeAtKey(draw)] = now() + draw.pause;
    else player.pay(draw.currency, count == 1 ? draw.once : draw.fiveTimes);
    call.answer["买了几个宝石"] = count;
    for (Number number = 1; number <= count; ++number) call.answer["宝石" + std::to_string(number)] = drawGem(player, draw);
}

}  // namespace practice
