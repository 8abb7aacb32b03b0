/*
 * Defines the gems and keeps each player's stacks of them. The specs are generated at the start
 * from one table of types, so ids, names, prices and values all follow from type and grade. Other
 * features give, take and count gems by id, and gemFigures adds up what the gems set in a piece
 * bring.
 */
#include "practice/gem/Gems.h"

#include "practice/kit/Kit.h"

namespace practice {
namespace {

struct GemType {
    const char *name, *effect;
    Number step;  // the value of the lowest grade
    std::vector<const char*> figures;
};

// The index of a row is the gem's type, from which its id and hole follow, so moving a row would
// change the meaning of stored ids.
const GemType types[gemTypes] = {
    {"红宝石", "攻击", 20, {"normalatk", "tacatk", "magicatk"}},
    {"蓝宝石", "防御", 15, {"normaldef", "tacdef", "magicdef"}},
    {"绿宝石", "带兵", 50, {"soldierMax"}},
    {"醒神玉", "抵挡睡眠", 10, {"freeSleep"}},
    {"定魂玉", "抵挡眩晕", 10, {"freeDizzi"}},
    {"清心玉", "抵挡混乱", 10, {"freeDisordered"}},
    {"固志玉", "抵挡减怒", 10, {"freeEduceanger"}},
    {"迷心石", "使敌混乱", 3, {"disordered"}},
    {"震雷石", "使敌眩晕", 3, {"dizzi"}},
    {"幽梦石", "使敌睡眠", 3, {"sleep"}},
    {"息怒石", "使敌减怒", 3, {"reduceAnger"}},
    {"破军石", "破除无敌", 3, {"reduceInvincible"}},
    {"挫锋石", "降敌普攻", 3, {"reduceNormalAtk"}},
    {"折戟石", "降敌战攻", 3, {"reduceTacAtk"}},
    {"裂甲石", "降敌战防", 3, {"reduceTacDef"}},
    {"封策石", "降敌策攻", 3, {"reduceMagicAtk"}},
    {"破谋石", "降敌策防", 3, {"reduceMagicDef"}},
    {"奋威石", "提升普攻", 3, {"atk"}},
    {"回春石", "恢复兵力", 3, {"addHp"}},
};

bool isPlain(Number type) { return gemHole(type) < 3; }

// The plain gems are cut finer as they rise; each of the others has one picture.
std::string iconOf(Number type, Number grade) {
    // Grade 0 has cut 0, grades 1 and 2 have 1, grades 3 to 5 have 2, and so on up to 4 at grade
    // 11.
    const Number cut = isPlain(type) && grade > 0 ? grade / 3 + 1 : 0;
    char name[32];
    std::snprintf(name, sizeof name, "baoshi_%d_%d.png", int(type), int(cut));
    return name;
}

Json::Value gemColumns(Number type, Number grade) {
    // Six colours serve both kinds: plain gems change every two grades, 0 to 11, the others take 1
    // to 5 by level.
    static constexpr const char* colors[] = {"绿", "蓝", "黄", "红", "紫", "橙"};
    const GemType& kind = types[type];
    const Number level = grade + 1;
    // Plain gems gain more with each level: with a step of 20, level 3 gives 20 * 3 * 4 / 2 = 120.
    // The others rise evenly, a step of 3 giving 9 percent.
    const Number value = isPlain(type) ? kind.step * level * (level + 1) / 2 : kind.step * level;
    const std::string name = std::to_string(level) + "级" + kind.name;
    return object({{"id", gemId(type, grade)},
                   {"name", name},
                   {"cnname", name},
                   {"description", kind.effect + ("+" + std::to_string(value)) + (isPlain(type) ? "" : "%")},
                   {"icon", iconOf(type, grade)},
                   {"color", colors[isPlain(type) ? grade / 2 : level]},
                   {"coin", 500 * level * level},
                   {"gold", 10 * level * level},
                   {"type", type},
                   {"grade", grade},
                   {"value", value}});
}

Record stackOf(const Player& player, const std::string& id) { return player.findItem("PInlayItem", "itemId", id); }

}  // namespace

// A hundred numbers for each type: type 2 with grade 4 is InlayItem-10205.
std::string gemId(Number type, Number grade) { return "InlayItem-" + std::to_string(10000 + 100 * type + grade + 1); }

Number topGemGrade(Number type) { return isPlain(type) ? 11 : 4; }

// Each plain type has a hole of its own, 0 to 2; types 3 to 6 share hole 3, the rest hole 4.
Number gemHole(Number type) { return type < 3 ? type : type < 7 ? 3 : 4; }

Record giveGem(Player& player, const std::string& id, Number count) {
    const Data kind = spec(id);
    require(kind.text("class") == "IInlayItem" && count > 0, "没有这种宝石");
    Record stack = stackOf(player, id);
    if (!stack) stack = player.addItem("PInlayItem", object({{"itemId", id}, {"level", kind.number("grade")}}));
    stack.add("number", count);
    return stack;
}

void takeGem(Player& player, const std::string& id, Number count) {
    require(count > 0 && countGems(player, id) >= count, "宝石数量不足");
    const Record stack = stackOf(player, id);
    // A stack that is used up is removed, so that none stays with 0.
    if (stack.add("number", -count) == 0) player.removeItem(stack);
}

Number countGems(const Player& player, const std::string& id) { return stackOf(player, id).number("number"); }

std::map<std::string, Number> gemFigures(const Data& piece) {
    std::map<std::string, Number> figures;
    for (const Json::Value& id : piece.json()["inlayItems"]) {
        const Data gem = findSpec(id.asString());
        if (gem.text("class") != "IInlayItem") continue;
        // A gem's value counts in full for each of its figures: rubies of 20 and 60 add 80 to all
        // three attacks.
        for (const char* figure : types[gem.number("type")].figures) figures[figure] += gem.number("value");
    }
    return figures;
}

ON_SPECS {
    for (Number type = 0; type < gemTypes; ++type) {
        // The top grade is included, which makes twelve specs for a plain type and five for
        // another.
        for (Number grade = 0; grade <= topGemGrade(type); ++grade)
            specs.add("IInlayItem", "IInlayItem", gemColumns(type, grade));
    }
}

}  // namespace practice
