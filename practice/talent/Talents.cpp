#include "practice/talent/Talents.h"

namespace practice {

// An owned talent repeats what its kind says, since the client draws it from the record alone.
static void describe(const Record& talent) {
    const Data kind = specOf(talent);
    for (const char* key : {"name", "color"}) talent[key] = kind.text(key);
    for (const char* key : {"icon", "type", "maintype", "value"}) talent[key] = kind.number(key);
}

Record giveTalent(Player& player, const std::string& specId) {
    const Record talent = player.addItem("PTalent", object({{"itemId", specId}, {"grade", 1}, {"pHeroId", ""}}));
    describe(talent);
    return talent;
}

Json::Value lesserAttributes(const Data& talent) {
    static constexpr const char* names[] = {"物攻", "物防", "战攻", "战防", "谋攻", "谋防", "兵力"};
    const std::string color = talent.text("color");
    const Number count = color == "紫" ? 3 : color == "黄" ? 2 : color == "绿" ? 1 : 0;
    constexpr Number best = 50;
    Json::Value rows = list();
    for (Number i = 1; i <= count; ++i) {
        const Number value = std::min(best, 45 - 10 * i + 2 * talent.number("grade"));
        rows.append(object({{"副属性名字", names[(talent.number("maintype") + 2 * i) % std::ssize(names)]},
                            {"副属性值", std::to_string(value)},
                            {"百分比", static_cast<double>(value) / best}}));
    }
    return rows;
}

std::string talentWarning(const Player& player) {
    constexpr size_t many = 100;
    return player.items("PTalent").size() > many ? "天赋背包快满了，请及时整理" : "";
}

ON_START {
    for (const Record& talent : player.items("PTalent")) describe(talent);
}

// A teacher is gone, but his talents stay with the player.
AFTER_ACTION(HeroTeachAction) {
    for (const Record& talent : player.items("PTalent")) {
        if (talent.text("pHeroId") == call.text("materialHeroUid")) talent["pHeroId"] = "";
    }
}

}  // namespace practice
