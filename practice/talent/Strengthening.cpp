/*
 * Raises a talent's grade by consuming other talents and coins. The materials needed per grade
 * come from one '@' list in the definitions, which serves the trimming of the chosen materials,
 * the climb through the grades and the figures told to the client alike. Materials left over from
 * a climb stay in "levelUpHas" and count towards the next grade.
 */
#include "practice/talent/Strengthening.h"

#include "practice/kit/Pieces.h"
#include "practice/talent/Holes.h"
#include "practice/talent/Talents.h"

namespace practice {

static Number highestGrade() { return definedNumber("talentDefinition.gradeMax"); }

// For the step from this grade to the next; 0 at the highest.
static Number materialsFrom(Number grade) {
    // The list starts with the step from grade 1: with "2@3@5", grade 2 reads place 1 and needs 3.
    if (grade < 1 || grade >= highestGrade()) return 0;
    return numberAt(definition("talentDefinition.materialNum").asString(), '@', grade - 1);
}

static Number materialsToHighest(const Data& talent) {
    // Starts below zero by what is already fed. With "2@3@5", highest grade 4, grade 2 and 1 fed,
    // this gives -1 + 3 + 5 = 7.
    Number missing = -talent.number("levelUpHas");
    for (Number grade = talent.number("grade"); grade < highestGrade(); ++grade) missing += materialsFrom(grade);
    return missing;
}

// A new grade may bring a lesser attribute that the talent does not have yet.
static void drawNewAttribute(const Record& talent) {
    constexpr size_t most = 4;
    LesserAttributes attributes = lesserOf(talent);
    if (attributes.size() >= most || !chance(std::atoi(definition("talentDefinition.addNewPropertyPro").asCString()))) return;
    std::vector<const TalentAttribute*> missing;
    for (const TalentAttribute& kind : talentAttributes) {
        // Kinds are compared by address, which works because readLesser() points into the same
        // talentAttributes array. At most three of the nine are taken here, so there is something
        // to pick.
        if (!std::ranges::count(attributes, &kind, &LesserAttribute::kind)) missing.push_back(&kind);
    }
    const TalentAttribute* kind = pick(missing);
    attributes.push_back({kind, roll(kind->lowest(), kind->highest())});
    talent["vice_Value"] = writeLesser(attributes);
}

void strengthenTalent(Player& player, const Record& talent, std::vector<std::string> materials) {
    require(talent.number("type") != greatTalentKind, "两仪天赋不能强化");
    require(talent.number("grade") < highestGrade(), "该天赋已达到最高等级");
    require(!materials.empty(), "请选择强化材料");
    // Those that he has chosen beyond the highest grade stay with him.
    materials.resize(std::clamp<Number>(materialsToHighest(talent), 0, std::ssize(materials)));
    for (const std::string& uid : materials) {
        const Record material = player.item("PTalent", uid);
        require(material != talent && material.text("pHeroId").empty(), "这个天赋不能用作材料");
        player.removeItem(material);
    }
    player.pay("coin", std::ssize(materials) * definedNumber("talentDefinition.levelUpCoin"));

    Number grade = talent.number("grade"), fed = talent.number("levelUpHas") + std::ssize(materials);
    // The grade test must stay: at the highest grade materialsFrom() gives 0, and the loop would
    // not end. With "2@3@5", grade 1 and 5 fed, it takes 2 and then 3, stops at grade 3 with 0
    // left, and has tried twice for a new attribute.
    while (grade < highestGrade() && fed >= materialsFrom(grade)) {
        fed -= materialsFrom(grade++);
        drawNewAttribute(talent);
    }
    setTalentGrade(talent, grade);
    talent["levelUpHas"] = grade < highestGrade() ? fed : 0;
    recomputeBearer(player, talent);
}

void tellTalentGrowth(Json::Value& answer, const Data& talent) {
    const Number grade = talent.number("grade"), fed = talent.number("levelUpHas");
    answer["天赋等阶"] = grade;
    answer["最高等阶"] = highestGrade();
    answer["强化到下一级已经使用的材料数"] = fed;
    answer["到下一级需要多少材料"] = materialsFrom(grade);
    answer["强化到最高阶还需要多少材料"] = materialsToHighest(talent);
    answer["天赋强化根据等级需要的材料数"] = definition("talentDefinition.materialNum");
    answer["天赋强化每加一个材料需要消耗的银币数"] = definedNumber("talentDefinition.levelUpCoin");
}

}  // namespace practice
