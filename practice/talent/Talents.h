#pragma once
#include "practice/kit/Kit.h"

namespace practice {

inline constexpr Number greatTalentKind = 4;
inline constexpr const char* talentQualities[] = {"白", "绿", "黄", "紫"};

// A new talent of this "ITalent", which no hero has yet. It has one lesser attribute for each step of quality above white.
Record giveTalent(Player& player, const std::string& specId);
// What an answer says under "天赋超过警告上限"; empty while he has room.
std::string talentWarning(const Player& player);

// Also its "value" follows.
void setTalentGrade(const Record& talent, Number grade);
// 0 for white to 3 for purple.
Number talentQuality(const Data& talent);
// "普通攻击+192", or the effect of a great one.
std::string talentDescription(const Data& talent);

// --- Attributes
struct TalentAttribute {
    const char *name, *rule;  // the rule of the definition says "lowest@highest" for it as a lesser attribute
    const char* figure;       // the hero's value that it raises
    Number lowest() const;
    Number highest() const;
};
// In the order of the main types.
inline constexpr TalentAttribute talentAttributes[] = {
    {"物攻", "wugong", "normalatk"}, {"物防", "wufang", "normaldef"}, {"战攻", "zhangong", "tacatk"},
    {"战防", "zhanfang", "tacdef"},  {"谋攻", "mougong", "magicatk"}, {"谋防", "moufang", "magicdef"},
    {"兵力", "binli", "soldierMax"}, {"暴伤", "baoshang", "crit"},    {"减伤", "jianshang", "decrease"}};
// "物攻", or the effect of a great one. It takes a talent or its specification.
std::string mainAttributeOf(const Data& talent);

struct LesserAttribute {
    const TalentAttribute* kind;
    Number value;
    // As an entry of "副属性".
    Json::Value row() const;
};
using LesserAttributes = std::vector<LesserAttribute>;
// From and to the form in which they are kept: ["战攻@36", …].
LesserAttributes readLesser(const Json::Value& kept);
Json::Value writeLesser(const LesserAttributes& attributes);
inline LesserAttributes lesserOf(const Data& talent) { return readLesser(talent.json()["vice_Value"]); }
// What an answer says under "副属性".
Json::Value lesserAttributes(const Data& talent);

}  // namespace practice
